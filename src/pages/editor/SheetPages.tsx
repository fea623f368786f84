/*
 * Draws the inside of the sheet: the list of controls at the bottom and each opened page as a
 * layer over it. ElementEditing owns the stack of pages, and this code only follows it, sliding a
 * layer in when the stack grows and out when it shrinks. A page that was left has gone from the
 * stack by then, so useDrawn holds on to the former stack until the motion is over.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { HorizontalDividerWidget } from '../../widgets/boxes/listItems';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { useMotion } from '../../widgets/motion/motion';
import { useReachable } from '../../widgets/motion/reachable';
import { SkeletonLoadingIndicator } from '../../widgets/states/indicators';
import type { EditorController, SelectedElement } from './EditorController';
import type { SidebarPage } from './sidebar/ElementEditing';
import { SidebarItems } from './sidebar/SidebarItems';
import { sidebarList, sidebarTitle } from './sidebarList';

/** In milliseconds. */
const motionTime = 200;
/**
 * Percentages of a translation go by the view's own width, so 100% lies just past the right edge
 * without measuring, and the overflow of the container hides it there.
 */
const here = { transform: [{ translateX: '0%' }] };
const beside = { transform: [{ translateX: '100%' }] };
const come = { animationName: { from: beside, to: here }, animationDuration: motionTime } as const;
const go = { animationName: { from: here, to: beside }, animationDuration: motionTime } as const;

interface Props {
  selection: SelectedElement;
  controller: EditorController;
}

/** The list of an element's controls, and above it the pages that they have opened. */
export const SheetPages = observer(({ selection: { editing, sidebar }, controller }: Props) => {
  const { element, pages } = editing;
  const drawn = useDrawn(pages);
  // Shared by the list and all pages above it, so the sheet can be closed from any depth. Only a
  // text element gets the button that brings up the keyboard.
  const actions = (
    <>
      <HorizontalDividerWidget height={30} />
      {element.type === 'text' && (
        <SheetButton label={strings.editorEditText} onTap={() => controller.startTyping(element.id)}><QmAssets.keyboardIcon /></SheetButton>
      )}
      <SheetButton label={strings.close} onTap={() => controller.unselect()}><QmAssets.arrowDownIcon /></SheetButton>
    </>
  );
  // The index as key keeps a layer mounted while the stack changes, so its isOpen can turn from
  // true to false and start the way out. With one page left of two drawn, layer 0 stays open and
  // layer 1 leaves.
  return (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <SheetPage title={editing.text(sidebarTitle(sidebar, element.type))} actions={actions} isTop={pages.length === 0}>
        <SidebarItems items={sidebarList(sidebar, element.type)} editing={editing} />
      </SheetPage>
      {drawn.map(({ title, content }, i) => (
        <Moving key={i} isOpen={i < pages.length}>
          <SheetPage title={editing.text(title)} actions={actions} isTop={i === pages.length - 1} onBack={editing.back}>{content()}</SheetPage>
        </Moving>
      ))}
    </View>
  );
});

/** The open pages, and for as long as it moves away the one that was left. */
function useDrawn(pages: readonly SidebarPage[]) {
  // The stack as it was last settled. It needs a new array for each change: one altered in place
  // would shorten this one too, and the page that was left would vanish at once.
  const [before, setBefore] = useState(pages);
  useEffect(() => {
    // A shorter stack is taken over after the motion, a longer one right away. Going back from two
    // pages to one draws both for 200 ms, then one. Another change in between clears the timer and
    // starts anew.
    const timer = setTimeout(() => setBefore(pages), pages.length < before.length ? motionTime : 0);
    return () => clearTimeout(timer);
  }, [pages, before.length]);
  // Chosen while rendering, not in the effect, so that an opened page is there in the first frame.
  return pages.length < before.length ? before : pages;
}

function Moving({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const motion = useMotion(isOpen ? come : go);
  // The plain style beside holds the layer outside once the animation has ended; without it the
  // page could jump back into view before it is unmounted.
  return <Animated.View style={[StyleSheet.absoluteFill, !isOpen && beside, motion]}>{children}</Animated.View>;
}

interface PageProps {
  /**
   * While undefined, a skeleton takes its place.
   */
  title: string | undefined;
  actions: ReactNode;
  /** Others lie out of sight below it. */
  isTop: boolean;
  /**
   * Left out for the list at the bottom, which then has no back button.
   */
  onBack?: () => void;
  children: ReactNode;
}

function SheetPage({ title, actions, isTop, onBack, children }: PageProps) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  // Layers beneath stay mounted, so they have to be kept out of reach as well as out of sight.
  const view = useReachable(isTop);
  return (
    <View ref={view} aria-hidden={!isTop} style={s.page}>
      <View style={s.header}>
        {onBack && <SheetButton label={strings.back} onTap={onBack}><QmAssets.backArrow /></SheetButton>}
        <View style={s.title}>
          {title === undefined ? <SkeletonLoadingIndicator /> : <Text role="heading" aria-level={2} numberOfLines={1} style={s.titleText}>{title}</Text>}
        </View>
        {actions}
      </View>
      <ScrollView contentContainerStyle={{ paddingBottom: 15 + bottom }}>{children}</ScrollView>
    </View>
  );
}

const SheetButton = ({ label, onTap, children }: { label: string; onTap: () => void; children: ReactNode }) => (
  <OnTapWidget aria-label={label} hitPadding={10} style={{ marginHorizontal: 10 }} onTap={onTap}>{children}</OnTapWidget>
);

const useStyles = makeStyles((t) => ({
  page: { flex: 1, paddingHorizontal: 15, backgroundColor: t.colors.cloud_bunker },
  header: { flexDirection: 'row', alignItems: 'center', paddingBottom: 15, borderBottomWidth: 1, borderColor: t.colors.silver_slathe },
  title: { flex: 1, paddingHorizontal: 12 },
  titleText: t.text.header2,
}));
