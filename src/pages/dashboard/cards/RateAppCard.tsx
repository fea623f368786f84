/*
 * Fills a QuestionCard with the request for a rating and leaves the state of that question to
 * RateAppController. Yes, no and later each map to one of that controller's functions, and the
 * text addresses the signed-in person by first name.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { signedInPerson } from '../../../api/models/Account';
import { AccountController } from '../../../global/account/AccountController';
import { RateAppController } from '../../../global/home/RateAppController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { QmAssets } from '../../../styles/QmAssets';
import { useTheme } from '../../../styles/theme';
import type { CardProps } from './CardProps';
import { QuestionCard } from './QuestionCard';

/** Asks for a rating in the store. */
export const RateAppCard = observer(({ card }: CardProps) => {
  const { colors } = useTheme();
  // Its functions are handed on as plain values and called without it, so they can't count on
  // `this` unless they are bound.
  const rating = find(RateAppController);
  // Can be empty, and then the card shows no text instead of failing on the name.
  const { account } = find(AccountController);
  return (
    <QuestionCard
      card={card} title={strings.rateAppTitle} picture={<QmAssets.rateApp />} yes={{ label: strings.rateButtonText, run: rating.launchStore }}
      onNo={rating.decline} onLater={rating.remindLater}
    >
      {account && <><Text style={{ color: colors.graphite_white }}>{signedInPerson(account).firstName}</Text>{`, ${strings.rateAppMessage}`}</>}
    </QuestionCard>
  );
});
