// Views by themselves, for those who work on them. The app never imports this: `scripts/gallery.ts` builds it.
import { registerRootComponent } from 'expo';
import { sidebars } from '../pages/editor/gallery';
import { loadFonts } from '../styles/loadFonts';
import { Gallery } from '../widgets/gallery/Gallery';

void loadFonts().then(() => registerRootComponent(() => <Gallery sections={{ editor: sidebars }} />));
