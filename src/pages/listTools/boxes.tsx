import { TextBox } from '../../widgets/boxes/detailBoxes';

/** One text, since there can be thousands of lines. */
export const LinesBox = ({ title, lines }: { title: string; lines: readonly string[] }) => lines.length > 0 && <TextBox title={title} text={lines.join('\n')} />;
