// Files that have to be bytes: a picture in pixels, a page to print, a sound.
import { crc32, deflateSync } from 'node:zlib';
import { Random } from '../random.ts';

type Colour = readonly [red: number, green: number, blue: number];

/**
 * A PNG chunk: length, type, data, checksum. The length counts the data alone, while the checksum
 * covers type and data. An empty IEND thus takes 12 bytes.
 */
function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const whole = Buffer.alloc(body.length + 8);
  whole.writeUInt32BE(data.length);
  body.copy(whole, 4);
  whole.writeUInt32BE(crc32(body), body.length + 4);
  return whole;
}

/**
 * Asks for the pixels row by row from the left. The parts must lie between 0 and 255, as a Buffer
 * keeps just the low eight bits: 256 would turn into 0.
 */
export function png(width: number, height: number, pixel: (x: number, y: number) => Colour): Buffer {
  const rows = Buffer.alloc(height * (width * 3 + 1));
  let at = 0;
  for (let y = 0; y < height; y++) {
    // Leaves the row's leading filter byte at 0, which means unfiltered.
    at++;
    for (let x = 0; x < width; x++) for (const part of pixel(x, y)) rows[at++] = part;
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width);
  header.writeUInt32BE(height, 4);
  // Eight bits per channel, plain RGB, and the standard compression and filter without
  // interlacing.
  header.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), chunk('IHDR', header), chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0))]);
}

/** A sample of a glaze: one colour that ran down over the other. */
export function glaze(seed: string, top: Colour, bottom: Colour): Buffer {
  const random = new Random(seed);
  const drops = Array.from({ length: 9 }, (_, i) =>
    ({ x: i * 60 + random.int(0, 40), wide: random.int(14, 46), long: random.int(60, 250) }));
  // How far the top colour reaches in each column: 70, plus the longest drop there. A drop of 200
  // ends at 270 in its middle and at about 144 one width aside. There must be as many entries as
  // the picture has columns.
  const edge = Array.from({ length: 480 }, (_, x) =>
    70 + Math.max(...drops.map((drop) => drop.long * Math.exp(-(((x - drop.x) / drop.wide) ** 2)))));
  return png(480, 360, (x, y) => {
    // The colours blend over 26 pixels below the edge; 13 below it they are half and half.
    const mix = Math.min(1, Math.max(0, (y - edge[x]!) / 26));
    const shine = 1 - 0.14 * (y / 360) + 0.05 * Math.sin(x / 23 + Math.sin(y / 31));
    // The ripple can lift the shine above 1, hence the cap at 255.
    return top.map((part, i) => Math.min(255, Math.round((part * (1 - mix) + bottom[i]! * mix) * shine))) as unknown as Colour;
  });
}

/**
 * Brackets delimit a string in PDF and the backslash escapes, so all three get a backslash in
 * front.
 */
const plain = (text: string) => text.replace(/[()\\]/g, '\\$&');

/** One page of text. */
export function pdf(title: string, lines: readonly string[]): Buffer {
  // Td moves relative to the line before. The title sits at 760 and the first line at 720. Nothing
  // wraps or starts a new page.
  const shown = lines.map((line) => `0 -20 Td (${plain(line)}) Tj`).join(' ');
  const content = `BT /F1 24 Tf 60 760 Td (${plain(title)}) Tj /F1 12 Tf 0 -20 Td ${shown} ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>', '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${content.length}>>stream\n${content}\nendstream`, '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let text = '%PDF-1.4\n';
  const starts = objects.map((object, i) => {
    // Taken before the object is added, so the first one starts at 9, right after the header.
    // Characters count as bytes here because latin1 writes one byte for each.
    const start = text.length;
    text += `${i + 1} 0 obj${object}endobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  // The 6 stands for the five objects and the free entry 0; it has to change along with the list.
  const table = `xref\n0 6\n0000000000 65535 f \n${starts.join('')}trailer<</Size 6/Root 1 0 R>>\nstartxref\n${text.length}\n%%EOF`;
  return Buffer.from(text + table, 'latin1');
}

/** The bell over the shop's door. */
export function chime(): Buffer {
  const rate = 8000;
  const samples = rate * 2;
  const sound = Buffer.alloc(44 + samples);
  sound.write('RIFF', 0, 'latin1');
  // Counts what follows the first 8 bytes: the other 36 of the header and the samples.
  sound.writeUInt32LE(36 + samples, 4);
  sound.write('WAVEfmt ', 8, 'latin1');
  sound.writeUInt32LE(16, 16);
  sound.writeUInt16LE(1, 20);
  sound.writeUInt16LE(1, 22);
  sound.writeUInt32LE(rate, 24);
  sound.writeUInt32LE(rate, 28);
  sound.writeUInt16LE(1, 32);
  sound.writeUInt16LE(8, 34);
  sound.write('data', 36, 'latin1');
  sound.writeUInt32LE(samples, 40);
  for (let i = 0; i < samples; i++) {
    const t = i / rate;
    const tone = Math.sin(2 * Math.PI * 1318 * t) + (t > 0.3 ? Math.sin(2 * Math.PI * 1047 * t) : 0);
    // Eight-bit samples are unsigned with silence at 128. By the time the second tone joins, the
    // fading has brought the swing down to about 20 per tone, so the sum stays within a byte.
    sound[44 + i] = 128 + Math.round(50 * Math.exp(-3 * t) * tone);
  }
  return sound;
}

/** Width and height of a PNG, GIF or JPEG. */
export function pictureSize(file: Buffer): [width: number, height: number] | undefined {
  if (file.length > 24 && file.readUInt32BE() === 0x89504e47) return [file.readUInt32BE(16), file.readUInt32BE(20)];
  if (file.length > 10 && file.toString('latin1', 0, 3) === 'GIF') return [file.readUInt16LE(6), file.readUInt16LE(8)];
  if (file.length < 4 || file.readUInt16BE() !== 0xffd8) return undefined;
  // Walks from segment to segment. The stored length includes its own two bytes but not the
  // marker, hence the 2 on top, which also keeps the loop moving.
  for (let at = 2; at + 9 < file.length && file[at] === 0xff; at += 2 + file.readUInt16BE(at + 2)) {
    const marker = file[at + 1]!;
    // The frame headers hold the size; the three codes left out lie in the same range but are not
    // frames.
    const framed = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    // JPEG stores the height before the width.
    if (framed) return [file.readUInt16BE(at + 7), file.readUInt16BE(at + 5)];
  }
  return undefined;
}
