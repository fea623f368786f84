// The cards of lists: <ListBoxDefault thumbnail={…} title={…} subtitle={…} bottom={<ListItemDateInfo … />} onTap={…}>…</ListBoxDefault>
import { type ReactNode, useContext } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { type ActionItem, ButtonWithActions } from '../controls/ButtonWithActions';
import { OnTapWidget, TapArea } from '../controls/OnTapWidget';
import { PressBox } from '../page/DetailsPage';
import { Hero } from '../pictures/Hero';
import { ExternalThumbnail, QmFileThumbnail, QmThumbnail } from '../pictures/Thumbnails';
import { BoxWidget } from './listItems';

interface Texts {
  title: string;
  subtitle?: string;
  third?: string;
}

interface ListBoxProps extends Texts {
  /** Stands at the bottom of the texts, such as a date. */
  bottom?: ReactNode;
  onTap?: () => void;
  /** Stands below it all, such as the statistics. */
  children?: ReactNode;
}

function Lines({ title, subtitle, third }: Texts) {
  const s = useStyles();
  return (
    <View>
      <Text numberOfLines={1} style={s.title}>{title}</Text>
      {subtitle !== undefined && <Text numberOfLines={1} style={s.line}>{subtitle}</Text>}
      {third !== undefined && <Text numberOfLines={1} style={s.line}>{third}</Text>}
    </View>
  );
}

/** A picture and the texts beside it. */
function PictureRow({ picture, bottom, flat, ...texts }: Texts & { picture: ReactNode; bottom?: ReactNode; flat?: boolean }) {
  const s = useStyles();
  return (
    <View style={[s.row, flat && s.underHeader]}>
      {picture}
      <View style={s.texts}>
        <Lines {...texts} />
        {bottom}
      </View>
    </View>
  );
}

export interface Boxed {
  /** Without a box it is the content of a card that its owner draws, below a header. */
  boxed?: boolean;
}

/** What all of them are drawn on. */
export function Box({ boxed = true, onTap, testID = 'listBoxDefault', children }: Boxed & Pick<ListBoxProps, 'onTap' | 'children'> & { testID?: string }) {
  const s = useStyles();
  if (boxed) return <View style={s.item}><BoxWidget testID={testID} onTap={onTap}>{children}</BoxWidget></View>;
  return <TapArea testID={testID} onTap={onTap} pressedStyle={s.pressed}>{children}</TapArea>;
}

interface ThumbnailBoxProps extends ListBoxProps, Boxed {
  thumbnail: string;
  /** Joins the thumbnail with that of the details page. */
  heroTag: string;
  /** The thumbnail is a path of the service's API. */
  relative?: boolean;
  testID?: string;
}

export function ListBoxDefault({ thumbnail, heroTag, relative, boxed, onTap, testID, children, ...content }: ThumbnailBoxProps) {
  const picture = <Hero tag={heroTag}><QmThumbnail address={thumbnail} relative={relative} /></Hero>;
  return (
    <Box boxed={boxed} testID={testID} onTap={onTap}>
      <PictureRow {...content} picture={picture} flat={boxed === false} />
      {children}
    </Box>
  );
}

export function ListBoxNoThumbnail({ bottom, onTap, children, ...texts }: ListBoxProps) {
  const s = useStyles();
  return (
    <View style={s.item}>
      <BoxWidget testID="listBoxNoThumbnail" onTap={onTap}>
        <View style={s.block}>
          <Lines {...texts} />
          {bottom}
        </View>
        {children}
      </BoxWidget>
    </View>
  );
}

interface FileBoxProps extends Texts {
  /** Address of the preview. */
  preview?: string;
  /** Stands in where there is no preview. */
  icon: ReactNode;
  heroTag: string;
  actions?: readonly ActionItem[];
  /** One of them is under way. */
  loading?: boolean;
  onTap?: () => void;
}

/** A file or folder, with a button for what can be done with it. */
export function ListBoxWithActions({ preview, icon, heroTag, actions, loading, onTap, ...texts }: FileBoxProps) {
  const s = useStyles();
  return (
    <View style={[s.item, s.box, s.withActions]}>
      <OnTapWidget testID="listBoxDefault" onTap={onTap} style={({ pressed }) => [s.row, s.file, actions && s.besideActions, pressed && s.pressed]}>
        <Hero tag={heroTag}><QmFileThumbnail address={preview} icon={icon} /></Hero>
        <View style={s.wide}><Lines {...texts} /></View>
      </OnTapWidget>
      {actions && <ButtonWithActions of={texts.title} actions={actions} loading={loading} style={s.more} />}
    </View>
  );
}

interface EcommerceProps extends ListBoxProps, Boxed {
  /** Address of a picture outside of the service. */
  picture?: string;
}

/** Priced goods. */
export function ListBoxEcommerce({ picture, boxed, onTap, children, ...content }: EcommerceProps) {
  return (
    <Box boxed={boxed} onTap={onTap}>
      <PictureRow {...content} picture={<ExternalThumbnail address={picture} />} />
      {children}
    </Box>
  );
}

interface PagerItemProps extends ListBoxProps {
  /** A path of the service's API. */
  thumbnail: string;
  heroTag: string;
}

/** A related item in a RelatedItemsBox. */
export function PagerItemPageBox({ thumbnail, heroTag, onTap, children, ...content }: PagerItemProps) {
  const s = useStyles();
  const pressBox = useContext(PressBox);
  return (
    <OnTapWidget onTap={onTap} onPressIn={() => pressBox(true)} onPressOut={() => pressBox(false)} style={s.page}>
      <PictureRow {...content} picture={<Hero tag={heroTag}><QmThumbnail address={thumbnail} relative /></Hero>} />
      {children}
    </OnTapWidget>
  );
}

const useStyles = makeStyles((t) => ({
  item: { margin: 10 },
  box: t.widget.boxDecoration,
  page: { flex: 1 },
  pressed: { backgroundColor: t.colors.cloud_bunker, borderRadius: 10 },
  row: { flexDirection: 'row', padding: 20, gap: 20 },
  underHeader: { paddingTop: 0 },
  wide: { flex: 1, minWidth: 0 },
  texts: { flex: 1, minWidth: 0, minHeight: 104, justifyContent: 'space-between', gap: 8 },
  title: t.text.header3,
  line: { ...t.text.bodyText4, marginTop: 4 },
  block: { padding: 20, gap: 20 },
  withActions: { flexDirection: 'row', alignItems: 'flex-end' },
  file: { flex: 1, minWidth: 0 },
  besideActions: { paddingRight: 0 },
  more: { paddingLeft: 10, paddingRight: 14, paddingTop: 14, paddingBottom: 20 },
}));
