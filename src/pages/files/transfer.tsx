import { type IObservableValue, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { type Close, showLockedDialog } from '../../global/overlays';
import { strings } from '../../l10n';
import { useUnsaved } from '../../navigation/unsaved';
import type { Transfer } from '../../platform/fileCopies';
import { useTheme } from '../../styles/theme';
import { QmTextButton } from '../../widgets/controls/buttons';
import { QmDialog } from '../../widgets/overlay/dialogs';
import { QmLinearProgress } from '../../widgets/states/QmLinearProgress';

interface Props {
  title: string;
  progress: IObservableValue<number>;
  /** Resolves with the end of the transfer, a good or a bad one. */
  end: Promise<true>;
  close: Close<true>;
}

const FileProgressBox = observer(({ title, progress, end, close }: Props) => {
  const { colors } = useTheme();
  useUnsaved(() => true);
  useEffect(() => void end.then(close), []);
  return (
    <QmDialog title={title} buttons={<QmTextButton text={strings.cancel} onTap={() => close()} />}>
      <QmLinearProgress value={progress.get()} height={4} color={colors.see_dodgerBlue} label={title} />
    </QmDialog>
  );
});

/**
 * Shows how far a transfer is, until it has ended or the user gives it up; then it is false at once.
 *   if (await transfer(strings.downloading, (running) => downloadCopy(copy, running))) …
 */
export async function transfer(title: string, run: (running: Transfer) => Promise<void>): Promise<boolean> {
  const progress = observable.box(0);
  const cancel = new AbortController();
  const work = run({ signal: cancel.signal, onProgress: (part) => progress.set(part) });
  const end = work.then(() => true as const, () => true as const);
  const hasEnded = await showLockedDialog<true>((close) => <FileProgressBox title={title} progress={progress} end={end} close={close} />);
  if (hasEnded) await work;
  else cancel.abort();
  return hasEnded === true;
}
