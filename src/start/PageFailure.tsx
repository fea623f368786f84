import { Component, type ReactNode } from 'react';
import { ErrorController } from '../global/reporting/ErrorController';
import { Navigation } from '../navigation/Navigation';
import { useRoute } from '../navigation/page';
import { find } from '../navigation/scope';
import { goBack, levelOf, routes } from '../navigation/stack';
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
    return this.state.failed ? <Failed onRefresh={this.again} /> : this.props.children;
  }
}

const Failed = ({ onRefresh }: { onRefresh: () => Promise<void> }) => <ErrorStateWidget onRefresh={onRefresh} onBack={useWayBack()} />;

/** The page's own back button, or its menu, has failed with it. */
function useWayBack(): (() => void) | undefined {
  const { key, name } = useRoute();
  if (levelOf(key) === 'section') return name === 'dashboard' ? undefined : () => void Navigation.dashboard.openInNestedNav();
  return routes()[0]?.key === key ? undefined : () => void goBack(key);
}
