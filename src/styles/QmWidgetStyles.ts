import type { QmColors } from './QmColors';

/** Boxes and shadows. A view changes a single value by adding it: `{ ...widget.boxOutlinedDecoration, borderRadius: 4 }`. */
export const qmWidgetStyles = (c: QmColors) => {
  const defaultBoxShadows = { boxShadow: `3px 3px 6px 1px ${c.fabShadowColor}` };
  // The second one continues a bar or a sheet below its edge in the colour of the page.
  const sheetShadows = { boxShadow: `0px 5px 14px ${c.shadowColor}, 0px 20px 0px ${c.cloud_bunker}` };
  const outline = { borderWidth: 0.5, borderColor: c.silver_slathe };
  const sheetCorners = { borderTopLeftRadius: 10, borderTopRightRadius: 10 };
  const button = { borderRadius: 12, ...defaultBoxShadows };

  return {
    defaultBoxShadows,
    boxDecoration: { backgroundColor: c.white_graphite, borderRadius: 10, ...defaultBoxShadows },
    boxOutlinedDecoration: { backgroundColor: c.white_graphite, borderRadius: 6, ...outline, ...defaultBoxShadows },
    boxOutlinedDecorationWithoutShadow: { backgroundColor: c.white_graphite, borderRadius: 6, ...outline },
    boxEditorSmallDecoration: { borderRadius: 4, borderWidth: 1, borderColor: c.silver_slathe },
    bottomSheetDecoration: { backgroundColor: c.white_black, ...sheetCorners, ...sheetShadows },
    bottomSheetEditorDecoration: { backgroundColor: c.cloud_bunker, ...sheetCorners, ...sheetShadows },
    bottomBarDecoration: { backgroundColor: c.cloud_bunker, ...sheetShadows },

    // The "hover" looks are the resting ones; the plain ones show while a finger is down.
    buttonDecoration: { backgroundImage: c.buttonBlue, ...button },
    buttonHoverDecoration: { backgroundImage: c.buttonBlueHover, ...button },
    yellowButtonDecoration: { backgroundColor: c.sun_sun, ...button },
    yellowHoverButtonDecoration: { backgroundColor: c.sun_sun, ...button },
    buttonSecondDecoration: { backgroundColor: c.white_graphite, borderWidth: 1, borderColor: c.see_dodgerBlue, ...button },
    fabDecoration: { backgroundImage: c.buttonBlue, borderRadius: 9999, ...defaultBoxShadows },

    tabBarIndicatorDecoration: { backgroundImage: c.progressLine, borderRadius: 2.5, ...defaultBoxShadows },
    tabBarLineDecoration: { borderBottomWidth: 1, borderColor: c.pidgeon_black, boxShadow: `0px 1px 0px ${c.lineTabShadowColor}` },

    /** The line under an input; its colour tells the state (`see_dodgerBlue` focused, `redColor` wrong). */
    formInputDecoration: {
      paddingVertical: 10, borderBottomWidth: 1, borderColor: c.silver_slathe, borderTopLeftRadius: 4, borderTopRightRadius: 4,
    },
  };
};

export type QmWidgetStyles = ReturnType<typeof qmWidgetStyles>;
