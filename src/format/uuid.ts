const random = (below: number, digits: number) => Math.floor(Math.random() * below).toString(16).padStart(digits, '0');

/** A time-based UUID (version 1) with a random node: for what is only kept on this phone. */
export function uuid(): string {
  // In steps of 100 ns since the Gregorian calendar began; chance keeps apart those of the same millisecond.
  const steps = (BigInt(Date.now()) + 12_219_292_800_000n) * 10_000n + BigInt(Math.floor(Math.random() * 10_000));
  const time = steps.toString(16).padStart(15, '0');
  return `${time.slice(7)}-${time.slice(3, 7)}-1${time.slice(0, 3)}-8${random(0x1000, 3)}-01${random(2 ** 40, 10)}`;
}
