import { useState } from 'react';
import { useTheme } from '../../styles/theme';
import { QmButton, QmSecondButton, QmTextButton, QmYellowButton, SignUpButton } from '../buttons';
import type { Family } from './gallery';

function Buttons() {
  const [loading, setLoading] = useState(false);
  const { colors } = useTheme();
  return (
    <>
      <QmButton text="Send now" onTap={() => {}} />
      <QmButton text="Not possible" />
      <QmButton text="Save" loading={loading} onTap={() => setLoading(true)} />
      <QmYellowButton text="Upgrade" onTap={() => {}} />
      <QmSecondButton text="Sign in another way" onTap={() => setLoading(false)} />
      <QmSecondButton text="On the page" color={colors.cloud_bunker} onTap={() => {}} />
      <QmTextButton text="Not now" onTap={() => {}} />
      <SignUpButton enabled onTap={() => {}} />
      <QmButton text="Benachrichtigungseinstellungen vollständig zurücksetzen" onTap={() => {}} />
    </>
  );
}

export const basics: Family = { Buttons };
