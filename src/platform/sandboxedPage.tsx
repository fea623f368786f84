import { useLayoutEffect, useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { PageScripts } from './PageScripts';

interface Props {
  /** The page itself, or the address that it has on the web. */
  page: { html: string } | { address: string };
  /** What a screen reader calls it. */
  title: string;
  /** The app's own scripts in the page. In a browser the page lets them in itself, see there. Without them the page can tell the app nothing. */
  scripts?: PageScripts;
  /** Shows where the page has no colour of its own. */
  background?: string;
}

/** Shows a page that the app works in. It stays there, and knows nothing of the app but what that tells it. */
export function SandboxedPage({ page, title, scripts, background = 'white' }: Props) {
  const view = useRef<WebView<object>>(null);
  const loaded = useRef(false);
  useLayoutEffect(
    () => scripts?.connect((script) => view.current?.injectJavaScript(`window.MobileBridge ??= window.ReactNativeWebView; ${script}`)),
    [scripts],
  );
  // On its way to the first page an address may lead to another one.
  const mayOpen = (url: string) => !loaded.current && ('html' in page ? /^(about|data):/i : /^https?:/i).test(url);
  const tell = 'address' in page ? scripts?.loaded.bind(scripts) : undefined;
  return (
    <WebView
      ref={view} accessibilityLabel={title} style={{ backgroundColor: background }} originWhitelist={['*']} setSupportMultipleWindows={false}
      source={'html' in page ? { html: page.html } : { uri: page.address }} onShouldStartLoadWithRequest={({ url }) => mayOpen(url)}
      onMessage={scripts && (({ nativeEvent }) => scripts.receive(nativeEvent.data))}
      onLoad={() => {
        loaded.current = true;
        tell?.();
      }}
      onError={({ nativeEvent }) => tell?.(nativeEvent.description)}
      onHttpError={({ nativeEvent }) => tell?.(`The page came with ${nativeEvent.statusCode}`)}
    />
  );
}
