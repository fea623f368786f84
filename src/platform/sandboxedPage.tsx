import { useRef } from 'react';
import { WebView } from 'react-native-webview';

interface Props {
  /** The page itself, or the address that it has on the web. */
  page: { html: string } | { address: string };
  /** What a screen reader calls it. */
  title: string;
}

/** Shows a page that others wrote, such as a message. Its scripts run, but know nothing of the app, and its links lead nowhere. */
export function SandboxedPage({ page, title }: Props) {
  const loaded = useRef(false);
  // On its way to the first page an address may lead to another one.
  const mayOpen = (url: string) => !loaded.current && ('html' in page ? /^(about|data):/i : /^https?:/i).test(url);
  return (
    <WebView
      accessibilityLabel={title} source={'html' in page ? { html: page.html } : { uri: page.address }} originWhitelist={['*']}
      setSupportMultipleWindows={false} onShouldStartLoadWithRequest={({ url }) => mayOpen(url)}
      onLoad={() => {
        loaded.current = true;
      }}
    />
  );
}
