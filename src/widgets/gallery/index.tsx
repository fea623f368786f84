// Each shared view by itself, for those who work on it. The app never imports this folder: `scripts/gallery.ts` builds it.
import { loadAsync } from 'expo-font';
import { registerRootComponent } from 'expo';
import { Gallery } from './Gallery';
import { fontFiles } from '../../styles/fonts';

void loadAsync(fontFiles).then(() => registerRootComponent(Gallery));
