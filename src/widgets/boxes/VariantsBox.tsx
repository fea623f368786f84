/*
 * Draws a box of swipeable pages, one card per variant, with a thumbnail, a letter as its name,
 * the winner's mark and three figures. An empty list draws nothing, not even the empty box. The
 * rate is worked out here from the variant's own counts, so 12 contacts from 48 visits reach
 * formatRatio as 0.25.
 */
import { Text, View } from 'react-native';
import type { Variant } from '../../api/thumbnails';
import { formatInt, formatRatio } from '../../format/numbers';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { InfinityViewPager } from '../motion/InfinityViewPager';
import { DetailsBox } from '../page/DetailsPage';
import { ListBoxDefault } from './listBoxes';
import { ListItemStatsWidget } from './listItems';

/** The variants that an A/B test tries against each other, to swipe through. */
export const VariantsBox = ({ variants }: { variants: readonly Variant[] }) => variants.length > 0 && (
  <DetailsBox testID="variantsBox" wide>
    <InfinityViewPager height={205} grows>
      {variants.map(({ variant, winner, visits, contacts, thumb }) => (
        <ListBoxDefault
          key={variant} boxed={false} thumbnail={thumb} relative heroTag={thumb} title={strings.variantN(letterOf(variant))} bottom={winner && <Winner />}
        >
          <ListItemStatsWidget
            stats={[
              { label: strings.visits, value: formatInt(visits) },
              { label: strings.contacts, value: formatInt(contacts) },
              { label: strings.subscriptionRate, value: formatRatio(contacts / visits) },
            ]}
          />
        </ListBoxDefault>
      ))}
    </InfinityViewPager>
  </DetailsBox>
);

/**
 * Variants count from zero: 0 gives A and 2 gives C. Letters last up to 25, which gives Z.
 */
const letterOf = (variant: number) => String.fromCharCode('A'.charCodeAt(0) + variant);

/**
 * A long word is cut to one line beside the icon, as the text may shrink.
 */
function Winner() {
  const s = useStyles();
  return <View style={s.winner}><QmAssets.winnerIcon /><Text numberOfLines={1} style={s.text}>{strings.winner}</Text></View>;
}

const useStyles = makeStyles((t) => ({
  winner: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { ...t.text.header4, flexShrink: 1 },
}));
