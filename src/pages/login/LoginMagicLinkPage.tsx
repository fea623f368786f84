/*
 * Takes an e-mail address and passes it to the confirmation page; nothing is sent from here.
 */
import { useState } from 'react';
import { isEmail } from '../../format/email';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { QmAssets } from '../../styles/QmAssets';
import { SignInForm } from './SignInForm';

/** Asks where to send a link that signs in. */
export function LoginMagicLinkPage() {
  const [typed, type] = useState('');
  // The trimmed text is checked and passed on, while the field keeps what was typed, spaces
  // included.
  const email = typed.trim();
  return (
    <SignInForm
      title={strings.magicLink} picture={QmAssets.magicLinkSending}
      label={strings.magicLinkTextFieldHint} keyboardType="email-address" autoComplete="email"
      text={{ value: typed, set: type }}
      button={strings.sendMagicLink} onSend={isEmail(email) ? () => void Navigation.magicLinkConfirmation.push(email) : undefined}
    />
  );
}
