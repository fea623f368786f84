/** The first digits of the fraction, cut and never rounded. */
function floorToFractionDigits(value: number, digits: number) {
  const [whole, fraction = ''] = String(value).split('.');
  const kept = fraction.slice(0, digits);
  return kept ? `${whole}.${kept}` : whole!;
}

/** A fraction in percent, 0 when there was nothing to divide by. 0.29 gives 29, not 28.999999999999996. */
export const toPercent = (ratio: number) => (Number.isFinite(ratio) ? Number((ratio * 100).toPrecision(15)) : 0);

/** The change against an earlier figure as a fraction; there is none without one, or from 0. A rate of nothing counts as 0. */
export function trend(current: number, previous: number | undefined) {
  const change = previous === undefined ? NaN : ((current || 0) - previous) / Math.abs(previous);
  return Number.isFinite(change) ? change : undefined;
}

/** A fraction as 5.00%, 12.3% or 150%. */
export function formatRatio(ratio: number) {
  const percent = ratio * 100;
  const size = Math.abs(percent);
  if (!Number.isFinite(percent) || percent === 0) return '0%';
  return `${percent.toFixed(size < 10 ? 2 : size < 100 ? 1 : 0)}%`;
}

/** What is in percent already: 12.5 %, 12.0 % */
export const formatPercent = (percent: number) => `${Number.isInteger(percent) ? percent.toFixed(1) : percent} %`;

/** A count as 999, 1.5k, 123k or 1.23m. */
export function formatInt(count: number) {
  const size = Math.abs(count);
  if (size < 1000) return String(count);
  const [scaled, unit] = size < 1e6 ? [size / 1000, 'k'] : [size / 1e6, 'm'];
  const digits = scaled < 10 ? 2 : scaled < 100 || unit === 'm' ? 1 : 0;
  return `${count < 0 ? '-' : ''}${floorToFractionDigits(scaled, digits)}${unit}`;
}

const sizes = ['B', 'KB', 'MB', 'GB', 'TB', 'PB'];

/** The length of a file, such as 512 B or 1.43 MB. Whole kilobytes have no decimals in any unit. */
export function formatFileSize(bytes: number) {
  const unit = Math.max(0, sizes.findLastIndex((_, i) => bytes >= 1024 ** i));
  return `${(bytes / 1024 ** unit).toFixed(unit === 0 || bytes % 1024 === 0 ? 0 : 2)} ${sizes[unit]}`;
}
