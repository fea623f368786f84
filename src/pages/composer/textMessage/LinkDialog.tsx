import { useState } from 'react';
import { showDialog } from '../../../global/overlays';
import { strings } from '../../../l10n';
import { QmButton, QmTextButton } from '../../../widgets/controls/buttons';
import { QmTextField } from '../../../widgets/controls/fields';
import { QmDialog } from '../../../widgets/overlay/dialogs';
import type { TextMessageController } from './TextMessageController';

/** What people type has often no scheme. Fields of contacts that stand for an address stay as they are. */
export function addressOf(typed: string): string {
  const text = typed.trim();
  // What has a dot before its colon is a server with its port.
  if (/^([\w+-]+:|[\w+.-]+:\/\/|[#/[{])/.test(text)) return text;
  return `${/^[^/]+@/.test(text) ? 'mailto:' : 'https://'}${text}`;
}

/** Makes a link of what is selected, or changes the one at the cursor. */
export async function changeLink(c: TextMessageController) {
  const { link } = c.state;
  const address = await showDialog<string>((close) => <LinkDialog link={link} close={close} />);
  if (address !== undefined) await c.setLink(address);
}

function LinkDialog({ link, close }: { link?: string; close: (address?: string) => void }) {
  const [address, setAddress] = useState(link ?? '');
  const save = address.trim() ? () => close(addressOf(address)) : undefined;
  return (
    <QmDialog
      title={strings.editorLink}
      buttons={
        <>
          {link !== undefined && <QmTextButton text={strings.editorRemoveLink} onTap={() => close('')} />}
          <QmButton text={strings.save} onTap={save} />
        </>
      }
    >
      <QmTextField
        label={strings.editorLinkWebAddress} text={{ value: address, set: setAddress }} autoFocus autoCapitalize="none" autoCorrect={false}
        keyboardType="url" placeholder="https://" onSubmitEditing={save}
      />
    </QmDialog>
  );
}
