// The small pictures of list items and details pages. An address is either a full one or, with `relative`, a path of the
// service's API, which wants to know who asks.
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { apiAddress, authHeaderFor } from '../../global/session/session';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { Hero } from './Hero';
import { onRenewal } from './messagePicture';
import { Picture } from './picture';

interface PictureProps {
  /** Undefined shows the fallback. */
  address?: string;
  signedIn?: boolean;
  /** The sides of the box that the picture takes whole, whatever becomes of the other. Without it the picture fills the box. */
  fit?: 'width' | 'height' | 'both';
  /** Which part shows of a picture that is larger than the box; the middle without it. */
  position?: 'top';
  /** Shows while the picture loads, and when it can't be loaded. */
  fallback: ReactNode;
  /** Lies behind the loaded picture. */
  background?: string;
  /** In place of fading in: for what takes the place of the same picture. */
  atOnce?: boolean;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A picture of the network in a box. */
export function NetworkPicture({ address, signedIn = false, fit, position, fallback, background, atOnce, onError, style }: PictureProps) {
  const headers = signedIn && address !== undefined ? authHeaderFor(address) : undefined;
  // A new object would load the picture again.
  const source = useMemo(() => address === undefined ? undefined : { uri: address, headers }, [address, headers?.Authorization]);
  // Behind a "#" stands which state of it is wanted: the one before shows until that is there.
  const picture = address?.split('#')[0];
  const [shown, show] = useState<{ picture?: string; shape?: number }>({});
  const [failed, fail] = useState<object>();
  useEffect(() => onRenewal(() => fail(undefined)), []);
  const isThere = picture !== undefined && picture === shown.picture;
  const [box, setBox] = useState(1);
  const { shape = box } = shown;
  const isCut = fit === undefined || (fit === 'width' && shape < box) || (fit === 'height' && shape > box);
  return (
    <View style={style} onLayout={fit && (({ nativeEvent: { layout } }) => setBox(layout.width / layout.height))}>
      {!isThere && fallback}
      {source && source !== failed && (
        <Picture
          key={picture} source={source} fit={isCut ? 'cover' : 'contain'} position={position} background={isThere ? background : undefined} atOnce={atOnce}
          onLoad={(width) => show({ picture, shape: width })}
          onError={() => {
            if (!isThere) fail(source);
            onError?.();
          }}
        />
      )}
    </View>
  );
}

interface ThumbnailProps {
  address: string;
  relative?: boolean;
}

const full = (address: string, relative: boolean) => (relative ? apiAddress() + address : address);

/** How the preview of a message or page shows: in its whole width, from its top. */
const preview = { fit: 'width', position: 'top', background: 'white' } as const;

/** The picture of a list item. */
export function QmThumbnail({ address, relative = false }: ThumbnailProps) {
  const s = useStyles();
  const fallback = <View style={s.middle}><QmAssets.noImgIcon /></View>;
  return <NetworkPicture {...preview} address={full(address, relative)} signedIn={relative} fallback={fallback} style={[s.box, s.small]} />;
}

interface DetailsProps extends ThumbnailProps {
  /** The small form of the same picture; it shows until the large one is there. */
  smallAddress: string;
  height: number;
  onTap?: () => void;
  /** What a tap does, for screen readers. */
  label?: string;
}

/** The large picture of a details page. */
function QmDetailsThumbnail({ address, smallAddress, relative = false, height, onTap, label }: DetailsProps) {
  const s = useStyles();
  const icon = <View style={s.middle}><QmAssets.noImgIcon size={130} /></View>;
  const look = { ...preview, atOnce: true, signedIn: relative, style: StyleSheet.absoluteFill };
  const small = <NetworkPicture {...look} address={full(smallAddress, relative)} fallback={icon} />;
  return (
    <OnTapWidget aria-label={label} onTap={onTap} style={({ pressed }) => [s.plainBox, { height }, pressed && s.pressed]}>
      <NetworkPicture {...look} address={full(address, relative)} fallback={small} />
    </OnTapWidget>
  );
}

/** The same, flying in from the list item with the same tag. */
export const HeroQmDetailsThumbnail = ({ heroTag, ...props }: DetailsProps & { heroTag: string }) => (
  <Hero tag={heroTag}><QmDetailsThumbnail {...props} /></Hero>
);

/** A picture from outside of the service, such as a product's. */
export function ExternalThumbnail({ address }: { address?: string }) {
  const s = useStyles();
  const fallback = <View style={s.middle}><QmAssets.noImg size={40} /></View>;
  return <NetworkPicture address={address} fit="height" background="white" fallback={fallback} style={[s.box, s.external]} />;
}

/** The preview of a file in the library, or the icon of its type. */
export function QmFileThumbnail({ address, icon }: { address?: string; icon: ReactNode }) {
  const s = useStyles();
  const fallback = <View style={s.middle}>{icon}</View>;
  const style = [s.file, address !== undefined && s.box];
  return <NetworkPicture address={address?.replaceAll('512x', '128x')} signedIn fit="width" fallback={fallback} style={style} />;
}

const useStyles = makeStyles((t) => ({
  box: { ...t.widget.boxOutlinedDecoration, overflow: 'hidden' },
  plainBox: { ...t.widget.boxOutlinedDecorationWithoutShadow, overflow: 'hidden' },
  pressed: { opacity: 0.7 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  small: { width: 72, height: 104 },
  external: { width: 80, height: 60 },
  file: { width: 72, height: 72 },
}));
