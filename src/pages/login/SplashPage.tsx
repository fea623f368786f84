/*
 * Shows the logo with a sign of progress below it. A route opened with a promise waits for that
 * and then goes back; one opened without follows AuthController, and its refresh starts the login
 * process again.
 */
import { useEffect } from 'react';
import { AuthController } from '../../global/session/AuthController';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useRoute } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { LoadingState } from '../../widgets/states/states';
import { LogoPage } from './LogoPage';
import { SplashWidget } from './SplashWidget';

/** The first page: stands while the app finds out where to go. */
export function SplashPage() {
  const work = useArgs(Navigation.splash);
  return <LogoPage centred>{work ? <Waiting work={work} /> : <SplashWidget onRefresh={() => void find(AuthController).handleLoginProcess()} />}</LogoPage>;
}

function Waiting({ work }: { work: Promise<unknown> }) {
  const { key } = useRoute();
  // Goes back whether the work succeeds or fails. The void also keeps the promise from React,
  // which takes only a cleanup function or nothing from an effect.
  useEffect(() => void work.finally(() => goBack(key)), [work, key]);
  return <LoadingState />;
}
