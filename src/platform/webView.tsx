import { WebView as PhoneWebView } from 'react-native-webview';
import { openLink } from './links';

export interface WebPageError {
  description: string;
  url: string;
  /** Of the phone's web view, or the HTTP status. */
  code?: number;
}

interface WebViewProps {
  address: string;
  /** Shows until the page has painted. */
  background: string;
  /** Asked before the page leads to another address, also a mail or phone link's; false stays. */
  onNavigate?: (url: string) => boolean;
  onLoaded: () => void;
  /** The page itself couldn't be loaded; what fails inside it doesn't count. */
  onError: (error: WebPageError) => void;
}

const isWebAddress = (url: string) => /^(https?|about):/i.test(url);

/** A web page inside the app. */
export function WebView({ address, background, onNavigate, onLoaded, onError }: WebViewProps) {
  return (
    <PhoneWebView
      source={{ uri: address }}
      style={{ backgroundColor: background }}
      // The web view would hand every other kind of address to whatever app takes it.
      originWhitelist={['*']}
      // Links that ask for a window of their own would lead nowhere.
      setSupportMultipleWindows={false}
      onShouldStartLoadWithRequest={({ url }) => {
        if (onNavigate?.(url) === false) return false;
        if (isWebAddress(url)) return true;
        if (/^(mailto|tel):/i.test(url)) void openLink(url).catch(() => {});
        return false;
      }}
      onLoad={onLoaded}
      onError={({ nativeEvent: { description, url, code } }) => onError({ description, url, code })}
      onHttpError={({ nativeEvent: { description, url, statusCode } }) => {
        if (statusCode >= 500) onError({ description, url, code: statusCode });
      }}
    />
  );
}
