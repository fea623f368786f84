/*
 * Lists the packages with their descriptions, and opens the licence of one at a tap. The
 * controller loads the whole set at once as a single page. The licence text is handed on in the
 * arguments, so the next page doesn't have to look it up.
 */
import { Text, View } from 'react-native';
import { onlyPage, pagedList } from '../../global/data/pagedList';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';

/**
 * The import sits inside the function that the list calls, which keeps the licences out of this
 * page's own script. Object.values drops the keys, since each entry carries its name itself.
 */
class AttributionsController {
  /** The licences are long: they come when they are asked for, not with the pages that load ahead. */
  readonly packages = pagedList(async () => onlyPage(Object.values((await import('./ossLicenses')).ossLicenses)));
}

/** The packages that the app is made of. */
export function AttributionsPage() {
  const s = useStyles();
  const c = useController(AttributionsController);
  // A package without a description has an empty string there, and the line is then left out so
  // that no gap remains under the name.
  return (
    <AppBarPage title={strings.attribution}>
      <PagedListPage
        list={c.packages} divided
        row={({ name, description, license }) => (
          <OnTapWidget
            testID="attributionItem" style={({ pressed }) => [s.row, pressed && s.pressed]}
            onTap={() => void Navigation.attributionLicensePage.push({ title: name, licenseText: license })}
          >
            <View style={s.texts}>
              <Text style={s.name}>{name}</Text>
              {description !== '' && <Text style={s.description}>{description}</Text>}
            </View>
            <QmAssets.arrowRightIcon size={20} />
          </OnTapWidget>
        )}
      />
    </AppBarPage>
  );
}

/**
 * The texts take the width that the arrow leaves, and minWidth 0 lets a long name wrap instead of
 * pushing the arrow out.
 */
const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 10, paddingVertical: 16, borderRadius: 8 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  name: t.text.header3,
  description: t.text.bodyText4,
}));
