/*
 * Starts the crash reporter first, then hands over the handler for pushes in the background, and
 * registers the app's root component last.
 */
import { registerRootComponent } from 'expo';
import { beforeSend } from './src/global/reporting/ErrorController';
import { handleBackgroundPush } from './src/global/services';
import { crashReporter } from './src/platform/crashReporter';
import { push } from './src/platform/push';
import { settings } from './src/settings';
import { App } from './src/start/App';

crashReporter.start(settings.sentryDsn, beforeSend);
push.handleInBackground(handleBackgroundPush);
registerRootComponent(App);
