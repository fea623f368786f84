// Each shared view by itself, for those who work on it. The app never imports this folder: `scripts/gallery.ts` builds it.
import { registerRootComponent } from 'expo';
import { Gallery } from './Gallery';
import { loadFonts } from '../../styles/loadFonts';

void loadFonts().then(() => registerRootComponent(Gallery));
