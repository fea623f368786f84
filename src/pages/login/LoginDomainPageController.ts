import { AnonymousQmApi } from '../../api/AnonymousQmApi';
import { ApiException } from '../../api/ApiException';
import { ErrorController } from '../../global/reporting/ErrorController';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';

/** A host name with an optional port, and nothing that could lead the sign-in page elsewhere. */
const plainHost = /^[a-z\d]([a-z\d-]*[a-z\d])?(\.[a-z\d]([a-z\d-]*[a-z\d])?)*(:\d{1,5})?$/i;

export class LoginDomainPageController implements Controller {
  typed = '';
  /** Of the last check that failed; 999 when there was no answer. */
  statusCode?: number;
  isLoading = false;
  private closed = false;

  onClose() {
    this.closed = true;
  }

  get domain() {
    return this.typed.replace(/https?:\/\/|\//gi, '').trim();
  }

  type(text: string) {
    this.typed = text;
    if (text === '') this.statusCode = undefined;
  }

  /** Opens the domain's sign-in page once the service has confirmed that it has one. */
  async checkDomain() {
    const { domain } = this;
    this.isLoading = true;
    try {
      await find(AnonymousQmApi).checkDomain(domain);
      if (this.closed) return;
      if (plainHost.test(domain)) void Navigation.loginPageWebView.push(domain);
      this.end(plainHost.test(domain) ? undefined : 404);
    } catch (error) {
      const status = (error instanceof ApiException && error.statusCode) || 999;
      // A domain that was mistyped is no fault of the app.
      if (status !== 404) find(ErrorController).captureException(error);
      this.end(status);
    }
  }

  private end(statusCode: number | undefined) {
    this.isLoading = false;
    this.statusCode = statusCode;
  }
}
