import { md5 } from 'js-md5';
import { observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { initials } from '../../format/texts';
import { settings } from '../../settings';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { Hero } from './Hero';
import { NetworkPicture } from './Thumbnails';

interface PictureProps {
  /** Gives the initials, or the second text does. */
  name: string;
  secondary: string;
  address?: string;
  size: number;
  selected?: boolean;
  /** Stands in for the picture in place of the initials. */
  placeholder?: ReactNode;
  onError?: () => void;
}

/** A round picture, a tick when it is selected. */
export function OvalNetworkImageWidget({ name, secondary, address, size, selected, placeholder, onError }: PictureProps) {
  const s = useStyles();
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (selected) return <View style={[s.middle, s.selected, circle]}><QmAssets.tickIcon size={size / 2} /></View>;
  const fallback = placeholder ?? (
    <View style={[s.middle, circle]}><Text numberOfLines={1} allowFontScaling={false} style={s.initials}>{initials(name, secondary)}</Text></View>
  );
  return <NetworkPicture address={address} onError={onError} fallback={fallback} style={[s.middle, !placeholder && s.frame, circle]} />;
}

/** When each address was found to have no picture. That may have been the connection: after some minutes it is asked for again. */
const missing = observable.map<string, number>();
const isMissing = (address: string) => Date.now() - (missing.get(address) ?? 0) < 300_000;

interface GravatarProps extends Omit<PictureProps, 'secondary' | 'address' | 'onError'> {
  email: string;
  /** The contact whose picture it is: it flies from page to page. */
  contactId?: string;
}

/** The picture that somebody has at the avatar service, or the initials. */
export const GravatarWidget = observer(({ email, contactId, ...rest }: GravatarProps) => {
  const address = `${settings.avatarHost}/avatar/${md5(email)}?d=404`;
  const picture = (
    <OvalNetworkImageWidget
      {...rest} secondary={email} address={isMissing(address) ? undefined : address} onError={() => missing.set(address, Date.now())}
    />
  );
  return contactId === undefined ? picture : <Hero tag={`gravatar_${contactId}`}>{picture}</Hero>;
});

const useStyles = makeStyles((t) => ({
  middle: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  selected: t.widget.fabDecoration,
  frame: {
    backgroundColor: t.colors.cloud_bunker, borderWidth: 0.5, borderColor: t.colors.silver_slathe, ...t.widget.defaultBoxShadows,
  },
  initials: { ...t.text.header3, lineHeight: 20 },
}));
