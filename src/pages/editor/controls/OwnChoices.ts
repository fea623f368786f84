/**
 * What these controls are for has no property in the web editor that is known here. So they only show what was chosen, and change nothing.
 * The page of the editor keeps it: useController(OwnChoices).
 */
export class OwnChoices {
  isPaddingOn = false;
  horizontalSpace = 400;
  verticalSpace = 400;
  backgroundWidth: 'narrow' | 'fullWidth' = 'narrow';
  textAlign: 'left' | 'center' | 'right' | 'justify' = 'left';
  lineSpacing: 'small' | 'medium' | 'large' | 'extraLarge' = 'small';
  listStyle: 'numbers' | 'bullet' = 'numbers';
}
