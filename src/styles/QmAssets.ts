/*
 * Joins icons and pictures into one object; a picture would replace an icon of the same name.
 */
import { icons } from './assets/icons';
import { pictures } from './assets/pictures';

export const QmAssets = { ...icons, ...pictures };
