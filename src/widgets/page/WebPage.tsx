import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LoadingState as State } from '../../global/data/load';
import { ErrorController } from '../../global/reporting/ErrorController';
import { find } from '../../navigation/scope';
import { clearCookies } from '../../platform/cookies';
import { WebView, type WebPageError } from '../../platform/webView';
import { makeStyles, useTheme } from '../../styles/theme';
import { ErrorStateWidget, LoadingState } from '../states/states';

interface Props {
  /** Asked for at each try; without a web address there is the error state. */
  address: () => string;
  /** Of pages that have none of their own. */
  background?: string;
  /** Starts without what earlier pages have left in the web view, such as a sign-in. */
  fresh?: boolean;
  /** Asked before the page leads to another address; false stays. */
  onNavigate?: (url: string, shown: boolean) => boolean;
}

/** In milliseconds. Nothing else ends the wait for a service that takes the request and never answers. */
const patience = 30_000;

const isWebAddress = (url: string) => /^https?:\/\//i.test(url);

const closed = { url: '', state: 'loading' } as const;

/** A web page of the service: a spinner until it shows, and the error state with a retry when it can't be loaded. */
export function WebPage({ address, background, fresh, onNavigate }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  const [{ url, state }, setPage] = useState<{ url: string; state: State }>(closed);

  const show = (next: string) => setPage(isWebAddress(next) ? { url: next, state: 'loading' } : { url: '', state: 'error' });
  const open = () => (fresh ? clearCookies() : Promise.resolve()).then(() => show(address()));
  const fail = ({ description, url: failing, code }: WebPageError, kept = '') => {
    // The query can hold what only the service may know.
    find(ErrorController).captureException(new Error(`${description} (${code ?? 'no code'}) at ${failing.split('?', 1)[0]}`));
    setPage({ url: kept, state: 'error' });
  };
  useEffect(() => {
    if (state !== 'loading') return;
    if (url === '') void open();
    // The page goes on loading below the error, and shows once it is there.
    const timer = setTimeout(() => fail({ description: 'No answer in time', url }, url), patience);
    return () => clearTimeout(timer);
  }, [state, url]);

  return (
    <View style={s.page}>
      {url !== '' && (
        <WebView
          address={url} background={background ?? colors.cloud_bunker} onError={fail}
          onNavigate={(next) => onNavigate?.(next, state === 'done') ?? true}
          onLoaded={() => setPage((now) => (now.url === '' ? now : { ...now, state: 'done' }))}
        />
      )}
      {state !== 'done' && (
        <View style={[StyleSheet.absoluteFill, s.cover]}>{state === 'error' ? <ErrorStateWidget onRefresh={async () => setPage(closed)} /> : <LoadingState />}</View>
      )}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1 },
  cover: { backgroundColor: t.colors.cloud_bunker },
}));
