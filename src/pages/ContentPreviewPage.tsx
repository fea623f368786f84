/*
 * Shows one piece of content in two layers that lie over each other: a picture that can be zoomed,
 * and the live page. Two states drive it: which layer is in front, and whether the live page has
 * been opened yet. The buttons in the app bar set them, and the layer behind is made transparent
 * and deaf to touches but stays mounted. Without a domain or html there is only the picture, and
 * no buttons.
 */
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiAddress } from '../global/session/session';
import { strings } from '../l10n';
import { Navigation } from '../navigation/Navigation';
import { useArgs } from '../navigation/page';
import { PreviewedPage } from '../platform/PreviewedPage';
import { QmAssets } from '../styles/QmAssets';
import { makeStyles, useTheme } from '../styles/theme';
import { OnTapWidget } from '../widgets/controls/OnTapWidget';
import { useReachable } from '../widgets/motion/reachable';
import { AppBarPage } from '../widgets/page/appBars';
import { Hero } from '../widgets/pictures/Hero';
import { NetworkPicture } from '../widgets/pictures/Thumbnails';
import { ZoomView } from '../widgets/pictures/ZoomView';

/** A message or a page in full: its picture as a computer shows it, and the page itself as a phone does. */
export function ContentPreviewPage() {
  const s = useStyles();
  const { previewUrl, thumbnailUrl, tag, html, domain, useQMDomains } = useArgs(Navigation.contentPreview);
  // A domain wins over html when both are given. An empty string counts as missing for either, so
  // with neither the page is undefined and the picture stays alone.
  const page = domain ? { address: domain } : html ? { html } : undefined;
  const [isPicture, showPicture] = useState(true);
  // Once it has been shown it stays, as the reader left it.
  const [isPageOpen, openPage] = useState(false);
  const picture = useReachable(isPicture);
  const content = useReachable(!isPicture);

  // The addresses are joined as they are, with no slash put between, so with useQMDomains the
  // given one has to continue what apiAddress returns.
  const full = (address: string) => (useQMDomains ? apiAddress() + address : address);
  const look = { signedIn: useQMDomains, fit: 'both', style: StyleSheet.absoluteFill } as const;
  // The fallbacks are nested: this thumbnail is the fallback of the full picture, and the icon
  // that of the thumbnail.
  const small = <NetworkPicture {...look} address={full(thumbnailUrl)} fallback={<View style={s.none}><QmAssets.noImgIcon size={130} /></View>} />;
  const modes = page && (
    <>
      <Mode Icon={QmAssets.desktopPreviewIcon} label={strings.desktopPreview} chosen={isPicture} onTap={() => showPicture(true)} />
      <Mode
        Icon={QmAssets.mobilePreviewIcon} label={strings.mobilePreview} chosen={!isPicture}
        onTap={() => {
          // The first tap mounts the live page, and nothing sets this back to false. Both changes
          // fall into one render, so the picture isn't hidden before there is a page to take its
          // place.
          openPage(true);
          showPicture(false);
        }}
      />
    </>
  );
  return (
    <AppBarPage line actions={modes}>
      <View ref={picture} style={[s.layer, !isPicture && s.hidden]}>
        <ZoomView><Hero tag={tag} fill><NetworkPicture {...look} address={full(previewUrl)} fallback={small} /></Hero></ZoomView>
      </View>
      {page && isPageOpen && (
        <View ref={content} style={[s.layer, isPicture && s.hidden]}><PreviewedPage page={page} title={strings.preview} /></View>
      )}
    </AppBarPage>
  );
}

interface ModeProps {
  Icon: ComponentType<{ color?: string }>;
  label: string;
  chosen: boolean;
  onTap: () => void;
}

/**
 * The mode that is already chosen gets no tap handler, so tapping it again changes nothing.
 */
function Mode({ Icon, label, chosen, onTap }: ModeProps) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <OnTapWidget role="radio" aria-label={label} aria-checked={chosen} onTap={chosen ? undefined : onTap} style={s.mode}>
      <Icon color={chosen ? colors.see_dodgerBlue : undefined} />
    </OnTapWidget>
  );
}

const useStyles = makeStyles(() => ({
  layer: StyleSheet.absoluteFill,
  none: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  hidden: { opacity: 0, pointerEvents: 'none' },
  mode: { width: 48, height: 56, alignItems: 'center', justifyContent: 'center' },
}));
