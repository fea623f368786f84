/*
 * Connects the sign-in form to its controller: typing goes to `type`, the button to `checkDomain`,
 * and the status of a failed check comes back as an error text.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { LoginDomainPageController } from './LoginDomainPageController';
import { SignInForm } from './SignInForm';

/**
 * 999, for no answer, gets the generic text.
 */
function problem(status: number | undefined) {
  switch (status) {
    case undefined: return undefined;
    case 404: return strings.domainTextFieldWrongDomainError;
    case 429: return strings.domainTextFieldTooManyRequestsError;
    default: return strings.domainTextFieldGenericError;
  }
}

/** Asks an enterprise's user for the domain on which to sign in. */
export const LoginDomainPage = observer(() => {
  const c = useController(LoginDomainPageController);
  return (
    <SignInForm
      title={strings.orvexAccount} picture={QmAssets.getYourBusinessOnline}
      label={strings.domainTextFieldDescription} placeholder={strings.domainTextFieldHint} keyboardType="url"
      text={{ value: c.typed, set: c.type }} error={problem(c.statusCode)}
      button={strings.next} onSend={c.domain ? c.checkDomain : undefined} loading={c.isLoading}
    />
  );
});
