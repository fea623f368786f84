import { Component, type ReactNode } from 'react';
import { ErrorController } from '../global/reporting/ErrorController';
import { find } from '../navigation/scope';
import { ErrorStateWidget } from '../widgets/states/states';

/** Shows the error state in place of a page whose views failed, and can build the page again. */
export class PageFailure extends Component<{ onAgain: () => void; children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  override componentDidCatch(error: unknown) {
    find(ErrorController).captureException(error);
  }

  private readonly again = async () => {
    this.props.onAgain();
    this.setState({ failed: false });
  };

  override render() {
    return this.state.failed ? <ErrorStateWidget onRefresh={this.again} /> : this.props.children;
  }
}
