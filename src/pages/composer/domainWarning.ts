/*
 * Picks at most one warning about a sender address, and the order decides: a DMARC warning hides a
 * rewritten address, which in turn hides the DKIM state.
 */
import type { DKIMWarning, FromField } from '../../api/models/FromField';
import { strings } from '../../l10n';

interface DomainWarning {
  text: string;
  /** Whether messages go out all the same. */
  kind: 'blocked' | 'info' | 'warning';
}

const texts = {
  not_recommended: 'fromFieldNotRecommended', at_risk: 'fromFieldAtRisk', can_not_be_used: 'fromFieldCanNotBeUsed',
  not_authenticated: 'fromFieldNotAuthenticated',
} as const satisfies Record<Exclude<DKIMWarning, 'ok'>, keyof typeof strings>;

/** What stands against an address that a message is to come from. */
export function domainWarning({ domain: { DKIMWarning: warning, hasDMARCWarning }, rewrittenEmail = '' }: FromField,
  { isRewritten, hasSendingLimits }: { isRewritten: boolean; hasSendingLimits: boolean }): DomainWarning | undefined {
  if (hasDMARCWarning) return { text: strings.hasDMARCWarningInfo, kind: 'blocked' };
  if (isRewritten) {
    const text = hasSendingLimits ? strings.fromFieldRewritenSendingLimits : strings.fromFieldRewritenWithoutSendingLimits;
    return { text: text(rewrittenEmail), kind: 'info' };
  }
  // 'ok' has to be sorted out first, as it has no entry among the texts. 'at_risk' gives
  // fromFieldAtRisk as a 'warning'; of the DKIM states only 'can_not_be_used' blocks.
  return warning === 'ok' ? undefined : { text: strings[texts[warning]], kind: warning === 'can_not_be_used' ? 'blocked' : 'warning' };
}
