import { useLayoutEffect, useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { PageScripts } from './PageScripts';

interface Props {
  /** The page itself, or the address that it has on the web. */
  page: { html: string } | { address: string };
  /** What a screen reader calls it. */
  title: string;
  /** The app's own scripts in the page. In a browser the page lets them in itself, see there. */
  scripts?: PageScripts;
}

/** Shows a page that others wrote, such as a message. Its scripts run, but know nothing of the app, and its links lead nowhere. */
export function SandboxedPage({ page, title, scripts }: Props) {
  const view = useRef<WebView<object>>(null);
  const loaded = useRef(false);
  useLayoutEffect(
    () => scripts?.connect((script) => view.current?.injectJavaScript(`window.MobileBridge ??= window.ReactNativeWebView; ${script}`)),
    [scripts],
  );
  // On its way to the first page an address may lead to another one.
  const mayOpen = (url: string) => !loaded.current && ('html' in page ? /^(about|data):/i : /^https?:/i).test(url);
  return (
    <WebView
      ref={view} accessibilityLabel={title} source={'html' in page ? { html: page.html } : { uri: page.address }} originWhitelist={['*']}
      setSupportMultipleWindows={false} onShouldStartLoadWithRequest={({ url }) => mayOpen(url)}
      onMessage={scripts && (({ nativeEvent }) => scripts.receive(nativeEvent.data))}
      onLoad={() => {
        loaded.current = true;
      }}
    />
  );
}
