import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { makeStyles } from '../../styles/theme';
import { useReachable } from '../../widgets/motion/reachable';
import { useOwnBack } from '../../widgets/page/appBars';
import type { EditorController, SelectedElement } from './EditorController';
import { SheetPages } from './SheetPages';

/** Its height, and how far its round corners reach over the message. */
const height = 330;
const overlap = 10;

/** Comes up when an element is selected, and leaves the message the room above it. */
export const EditorSheet = observer(({ controller: c }: { controller: EditorController }) => {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  const { selection, isSheetShown } = c;
  const editing = selection?.editing;
  const last = useLast(selection);
  const view = useReachable(isSheetShown);
  const id = editing?.element.id;
  useOwnBack(editing && (() => (editing.pages.length > 0 ? editing.back() : c.unselect())));
  useEffect(() => {
    if (!isSheetShown || id === undefined) return;
    // Once the message has its new height.
    const timer = setTimeout(() => c.scrollIntoView(id), 300);
    return () => clearTimeout(timer);
  }, [c, isSheetShown, id]);
  const whole = height + bottom;
  return (
    <View style={{ height: isSheetShown ? whole - overlap : bottom }}>
      <Animated.View
        ref={view} aria-hidden={!isSheetShown}
        style={[s.sheet, { height: whole, transform: [{ translateY: isSheetShown ? 0 : whole + overlap }] }]}
      >
        {last.selection && <SheetPages key={last.key} selection={last.selection} controller={c} />}
      </Animated.View>
    </View>
  );
});

/** What was selected last: it goes on showing while the sheet moves away. Each selection has a key of its own. */
function useLast(selection: SelectedElement | undefined) {
  const [last, setLast] = useState({ selection, key: 0 });
  if (selection && selection !== last.selection) setLast({ selection, key: last.key + 1 });
  return last;
}

const useStyles = makeStyles((t) => ({
  sheet: {
    ...t.widget.bottomSheetEditorDecoration, position: 'absolute', left: 0, right: 0, bottom: 0, paddingTop: 15,
    transitionProperty: 'transform', transitionDuration: 200,
  },
}));
