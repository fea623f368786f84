/*
 * Draws a coloured box with the translated word for default, inside a view that tests can find by
 * its ID.
 */
import { View } from 'react-native';
import { strings } from '../../l10n';
import { useTheme } from '../../styles/theme';
import { StatusBoxWidget } from '../../widgets/states/indicators';

/** Marks the account's default contact list. */
export function DefaultBadge() {
  const { colors } = useTheme();
  return <View testID="defaultCampaignBadge"><StatusBoxWidget text={strings.isDefault} fill={colors.sky_azure} color={colors.white} /></View>;
}
