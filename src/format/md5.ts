/**
 * Computes an MD5 digest by hand. The text becomes UTF-8 bytes, padded to blocks of 64, and each
 * block is mixed into four 32-bit words in 64 steps. The two tables give each step its rotation
 * and its constant, and the words' bytes are written out as hexadecimal.
 */
const shifts = [[7, 12, 17, 22], [5, 9, 14, 20], [4, 11, 16, 23], [6, 10, 15, 21]];
const sines = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));

/** The digest that names an e-mail address at the avatar service: 32 hexadecimal digits. Not for secrets. */
export function generateMd5(text: string) {
  const bytes = new TextEncoder().encode(text);
  // Leaves room for the end mark and the 8 bytes of the length: 55 bytes still fit in one block of
  // 64, 56 need two.
  const blocks = new DataView(new ArrayBuffer(((bytes.length + 72) >> 6) << 6));
  new Uint8Array(blocks.buffer).set(bytes);
  blocks.setUint8(bytes.length, 0x80);
  // The length counts in bits, low byte first. Only the lower four of its eight bytes are written;
  // the upper ones stay 0.
  blocks.setUint32(blocks.byteLength - 8, bytes.length * 8, true);

  let state: [number, number, number, number] = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < blocks.byteLength; block += 64) {
    let [a, b, c, d] = state;
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const mixed = [(b & c) | (~b & d), (b & d) | (c & ~d), b ^ c ^ d, c ^ (b | ~d)][round]!;
      // Each round reads all 16 words of the block, in an order of its own.
      const word = [i, 5 * i + 1, 3 * i + 5, 7 * i][round]! % 16;
      // Cutting to 32 bits after adding gives the wrap-around the algorithm relies on.
      const sum = (a + mixed + sines[i]! + blocks.getUint32(block + word * 4, true)) | 0;
      const shift = shifts[round]![i % 4]!;
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    state = [(state[0] + a) | 0, (state[1] + b) | 0, (state[2] + c) | 0, (state[3] + d) | 0];
  }
  return Array.from(new Uint8Array(new Int32Array(state).buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
