import { icons } from './assets/icons';

export const QmAssets = { ...icons };
