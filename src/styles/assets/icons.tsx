// The app's icons: <QmAssets.bellIcon />, or with another look <QmAssets.bellIcon size={18} color={colors.white} />.
// They stay silent for screen readers: the button around one has the name. Only the logo has its own.
// A drawing is named inside a function, so that its module only runs when a page first shows it.
import type { ComponentType } from 'react';
import AlignCenterVertical from 'lucide-react-native/icons/align-center-vertical';
import AlignEndVertical from 'lucide-react-native/icons/align-end-vertical';
import AlignStartVertical from 'lucide-react-native/icons/align-start-vertical';
import AppWindow from 'lucide-react-native/icons/app-window';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import Baseline from 'lucide-react-native/icons/baseline';
import Bell from 'lucide-react-native/icons/bell';
import Bold from 'lucide-react-native/icons/bold';
import Calendar from 'lucide-react-native/icons/calendar';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import ChartLine from 'lucide-react-native/icons/chart-line';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleX from 'lucide-react-native/icons/circle-x';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import Eye from 'lucide-react-native/icons/eye';
import FileText from 'lucide-react-native/icons/file-text';
import Film from 'lucide-react-native/icons/film';
import Form from 'lucide-react-native/icons/form';
import Funnel from 'lucide-react-native/icons/funnel';
import GlobeClock from 'lucide-react-native/icons/globe-clock';
import Highlighter from 'lucide-react-native/icons/highlighter';
import Image from 'lucide-react-native/icons/image';
import Info from 'lucide-react-native/icons/info';
import Italic from 'lucide-react-native/icons/italic';
import Keyboard from 'lucide-react-native/icons/keyboard';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Link from 'lucide-react-native/icons/link';
import List from 'lucide-react-native/icons/list';
import ListIndentDecrease from 'lucide-react-native/icons/list-indent-decrease';
import ListIndentIncrease from 'lucide-react-native/icons/list-indent-increase';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import Lock from 'lucide-react-native/icons/lock';
import LockOpen from 'lucide-react-native/icons/lock-open';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import MailClock from 'lucide-react-native/icons/mail-clock';
import MailOpen from 'lucide-react-native/icons/mail-open';
import MailSend from 'lucide-react-native/icons/mail-send';
import Meh from 'lucide-react-native/icons/meh';
import Menu from 'lucide-react-native/icons/menu';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import Minus from 'lucide-react-native/icons/minus';
import Monitor from 'lucide-react-native/icons/monitor';
import MousePointerClick from 'lucide-react-native/icons/mouse-pointer-click';
import Music from 'lucide-react-native/icons/music';
import Newspaper from 'lucide-react-native/icons/newspaper';
import OctagonX from 'lucide-react-native/icons/octagon-x';
import Paintbrush from 'lucide-react-native/icons/paintbrush';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import Redo2 from 'lucide-react-native/icons/redo-2';
import Save from 'lucide-react-native/icons/save';
import Search from 'lucide-react-native/icons/search';
import Send from 'lucide-react-native/icons/send';
import Settings from 'lucide-react-native/icons/settings';
import Share2 from 'lucide-react-native/icons/share-2';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Smile from 'lucide-react-native/icons/smile';
import SquareArrowOutUpRight from 'lucide-react-native/icons/square-arrow-out-up-right';
import Subscript from 'lucide-react-native/icons/subscript';
import Superscript from 'lucide-react-native/icons/superscript';
import TextAlignCenter from 'lucide-react-native/icons/text-align-center';
import TextAlignEnd from 'lucide-react-native/icons/text-align-end';
import TextAlignJustify from 'lucide-react-native/icons/text-align-justify';
import TextAlignStart from 'lucide-react-native/icons/text-align-start';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Trash2 from 'lucide-react-native/icons/trash-2';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Trophy from 'lucide-react-native/icons/trophy';
import Type from 'lucide-react-native/icons/type';
import Underline from 'lucide-react-native/icons/underline';
import Undo2 from 'lucide-react-native/icons/undo-2';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';
import Webcam from 'lucide-react-native/icons/webcam';
import Workflow from 'lucide-react-native/icons/workflow';
import X from 'lucide-react-native/icons/x';
import { useTheme } from '../theme';
import type { QmColors } from '../QmColors';
import * as own from './ownIcons';

/**
 * What a view may change on an icon. Both values are optional and independent of each other:
 * leaving one out keeps what the icon was set up with in `icons`. There is no style, label or
 * press handler here, so margins, the name for screen readers and touches belong to the view
 * around the icon. The `aria-hidden` flag isn't offered either, so a view can't switch it off
 * through these props.
 */
export interface IconProps {
  /** The icon's height; one that is not square gets its width from its shape. */
  size?: number;
  /**
   * The colour itself, not the name of one: `colors.redColor` works, while the string 'redColor'
   * would compile and be handed on as it stands, without a lookup. Take it from the theme's
   * colours where it should differ between light and dark; a literal such as '#202730' stays the
   * same in both. Left out, it is the icon's own tint.
   */
  color?: string;
}

/**
 * Makes one icon component from a drawing, a tint and a size. The tint is a colour's name, because
 * this runs while the table below is built, before it is known in which theme the icon will be
 * shown. `icon(() => Bell, 'slathe_pidgeon')` thus draws at 24 in #4D5C70 in the light theme and
 * in #ABBCC9 in the dark one. The type also lets through names of gradients, such as `buttonBlue`,
 * but those are values for `backgroundImage` and no colour for a drawing. Drawings from `ownIcons`
 * must take the same three props as those of the library.
 */
function icon(drawing: () => ComponentType<{ size: number; color: string; 'aria-hidden': true }>, tint: keyof QmColors, size = 24) {
  // The component is created once for each row of the table and keeps its identity from then on.
  // Calling `icon()` while a view renders would instead give React a new component type each time,
  // and it would unmount the old drawing and mount another. As this function uses a hook, it has
  // to be rendered as an element and not called like a plain function.
  return function Icon(props: IconProps) {
    // Runs on each render, so `drawing` has to return the same component every time, as the rows
    // below do by naming an import. A function that built a component on the spot would have it
    // mounted anew with each render. The capital letter matters as well: JSX takes a tag in lower
    // case for a built-in element and not for a variable.
    const Drawing = drawing();
    // Called even when the view gives its own colour and the theme's isn't needed. React wants the
    // same hooks in the same order on each render, so this can't move behind a check of
    // `props.color`.
    const { colors } = useTheme();
    // `??` falls back only on null and undefined, so a size of 0 is passed on as 0 and isn't
    // replaced by the default. Size and colour fall back separately: `infoIcon` is 10 high without
    // props, and with `size={14}` it grows but keeps its `slathe_pidgeon`. The flag for screen
    // readers is set on each drawing, the logo included, so the logo's name has to come from
    // within its own drawing.
    return <Drawing size={props.size ?? size} color={props.color ?? colors[tint]} aria-hidden />;
  };
}

/**
 * One row for each use, not for each drawing. `Pencil` stands here three times: as
 * `autoresponderEditButton` in `slathe_lightSlathe` at 24, as `editButton` in `slathe_pidgeon` at
 * 18 and as `editButtonWhite` in white at 24, so one can change without the others. Tints such as
 * `white`, `redColor` or `lima_lima` are the same in both themes; `sky_dodgerBlue` goes from
 * #00BAFF to #33B7FD. The object has no type annotation, so that its exact names stay known and a
 * misspelt icon fails to compile. The names are shared with the pictures in `QmAssets`, so they
 * must differ from those.
 */
export const icons = {
  // Main menu.
  dashboardIcon: icon(() => LayoutGrid, 'sky_dodgerBlue'),
  reportsIcon: icon(() => ChartColumn, 'sky_dodgerBlue'),
  emailMarketingIcon: icon(() => Mail, 'sky_dodgerBlue'),
  autorespondersIcon: icon(() => MailClock, 'sky_dodgerBlue'),
  yreIcon: icon(() => AppWindow, 'sky_dodgerBlue'),
  ecommerceToolsIcon: icon(() => ShoppingBag, 'sky_dodgerBlue'),
  automationIcon: icon(() => Workflow, 'sky_dodgerBlue'),
  webinarsIcon: icon(() => Webcam, 'sky_dodgerBlue'),
  chatsIcon: icon(() => MessagesSquare, 'sky_dodgerBlue'),
  conversionFunnelIcon: icon(() => Funnel, 'sky_dodgerBlue'),
  landingPagesIcon: icon(() => own.PageWithHeadline, 'sky_dodgerBlue'),
  formsIcon: icon(() => Form, 'sky_dodgerBlue'),
  filesAndImagesIcon: icon(() => own.FolderWithPicture, 'sky_dodgerBlue'),
  blogIcon: icon(() => Newspaper, 'sky_dodgerBlue'),
  contactsIcon: icon(() => UsersRound, 'sky_dodgerBlue'),

  // Recent activity.
  emailMarketingActivityIcon: icon(() => Mail, 'sky_dodgerBlue', 33),
  autorespondersActivityIcon: icon(() => MailClock, 'sky_dodgerBlue', 33),
  automationActivityIcon: icon(() => Workflow, 'sky_dodgerBlue', 33),
  conversionFunnelActvityIcon: icon(() => Funnel, 'sky_dodgerBlue', 33),
  landingPagesActivityIcon: icon(() => own.PageWithHeadline, 'sky_dodgerBlue', 33),
  formsActivityIcon: icon(() => Form, 'sky_dodgerBlue', 33),
  contactsActivityIcon: icon(() => UsersRound, 'sky_dodgerBlue', 33),
  webinarsActivityIcon: icon(() => Webcam, 'sky_dodgerBlue', 33),
  yreActivityIcon: icon(() => AppWindow, 'sky_dodgerBlue', 33),

  // Bars and buttons.
  menuIcon: icon(() => Menu, 'slathe_lightSlathe'),
  userAccountIcon: icon(() => UserRound, 'slathe_lightSlathe'),
  reportIcon: icon(() => ChartLine, 'slathe_lightSlathe'),
  autoresponderEditButton: icon(() => Pencil, 'slathe_lightSlathe'),
  openIcon: icon(() => SquareArrowOutUpRight, 'slathe_lightSlathe'),
  shareIcon: icon(() => Share2, 'slathe_lightSlathe'),
  settingsIcon: icon(() => Settings, 'slathe_pidgeon'),
  moreIcon: icon(() => EllipsisVertical, 'slathe_pidgeon'),
  arrowRightIcon: icon(() => ChevronRight, 'slathe_pidgeon'),
  arrowDownIcon: icon(() => ChevronDown, 'slathe_pidgeon'),
  arrowUpIcon: icon(() => ChevronUp, 'slathe_pidgeon'),
  selectArrowIcon: icon(() => ChevronDown, 'slathe_pidgeon', 20),
  keyboardIcon: icon(() => Keyboard, 'slathe_pidgeon'),
  keyboardHideIcon: icon(() => own.KeyboardDown, 'slathe_pidgeon'),
  abTestIcon: icon(() => own.LettersAB, 'slathe_pidgeon'),
  bellIcon: icon(() => Bell, 'slathe_pidgeon'),
  addIcon: icon(() => Plus, 'slathe_pidgeon'),
  undoIcon: icon(() => Undo2, 'slathe_pidgeon'),
  redoIcon: icon(() => Redo2, 'slathe_pidgeon'),
  dateSelectIcon: icon(() => Calendar, 'slathe_pidgeon'),
  infoIcon: icon(() => own.LetterI, 'slathe_pidgeon', 10),
  documentIcon: icon(() => FileText, 'slathe_pidgeon', 40),
  videoIcon: icon(() => Film, 'slathe_pidgeon', 40),
  audioIcon: icon(() => Music, 'slathe_pidgeon', 40),
  editButton: icon(() => Pencil, 'slathe_pidgeon', 18),
  searchIcon: icon(() => Search, 'see_dodgerBlue', 20),
  calendarIcon: icon(() => Calendar, 'see_dodgerBlue', 20),
  plusButtonWhite: icon(() => Plus, 'white', 34),
  editButtonWhite: icon(() => Pencil, 'white'),
  sendIcon: icon(() => Send, 'white', 34),
  deleteIcon: icon(() => Trash2, 'redColor'),
  cancelIcon: icon(() => CircleX, 'redColor'),
  xIcon: icon(() => X, 'slathe_pidgeon'),
  eyeIcon: icon(() => Eye, 'white'),
  saveIcon: icon(() => Save, 'slathe_pidgeon'),
  sendMessageIcon: icon(() => MailSend, 'slathe_lightSlathe'),
  backArrow: icon(() => ArrowLeft, 'slathe_pidgeon'),
  tickIcon: icon(() => Check, 'white', 20),
  arrowFilterIcon: icon(() => ArrowDown, 'black_white', 20),
  trendArrowUp: icon(() => ArrowUp, 'lima_lima', 14),
  trendArrowDown: icon(() => ArrowDown, 'grenadier_grenadier', 14),
  kelvixIcon: icon(() => own.ClockWithSpark, 'slathe_pidgeon'),
  quenzoIcon: icon(() => GlobeClock, 'slathe_pidgeon'),

  // E-mail creator: tones.
  toneNeutralIcon: icon(() => Meh, 'slathe_lightSlathe', 32),
  toneFriendlyIcon: icon(() => Smile, 'slathe_lightSlathe', 32),
  toneInformativeIcon: icon(() => own.InfoBubble, 'slathe_lightSlathe', 32),
  toneInspirationalIcon: icon(() => Lightbulb, 'slathe_lightSlathe', 32),
  toneFormalIcon: icon(() => own.Tie, 'slathe_lightSlathe', 32),
  toneConvincingIcon: icon(() => ThumbsUp, 'slathe_lightSlathe', 32),

  // HTML editor.
  editorTextIcon: icon(() => Type, 'slathe_lightSlathe'),
  editorImageIcon: icon(() => Image, 'slathe_lightSlathe'),
  editorButtonIcon: icon(() => own.Button, 'slathe_lightSlathe'),
  editorDividerIcon: icon(() => own.Divider, 'slathe_lightSlathe'),
  editorSpacerIcon: icon(() => own.Spacer, 'slathe_lightSlathe'),
  padlockOpenIcon: icon(() => LockOpen, 'slathe_lightSlathe'),
  padlockCloseIcon: icon(() => Lock, 'slathe_lightSlathe'),
  mobilePreviewIcon: icon(() => Smartphone, 'slathe_lightSlathe'),
  desktopPreviewIcon: icon(() => Monitor, 'slathe_lightSlathe'),
  messageStyleIcon: icon(() => Paintbrush, 'slathe_pidgeon'),
  plusMiniIcon: icon(() => Plus, 'slathe_pidgeon', 16),
  minusMiniIcon: icon(() => Minus, 'slathe_pidgeon', 16),
  alignLeftIcon: icon(() => AlignStartVertical, 'slathe_pidgeon'),
  alignCenterIcon: icon(() => AlignCenterVertical, 'slathe_pidgeon'),
  alignRightIcon: icon(() => AlignEndVertical, 'slathe_pidgeon'),
  alignTextLeftIcon: icon(() => TextAlignStart, 'slathe_pidgeon'),
  alignTextCenterIcon: icon(() => TextAlignCenter, 'slathe_pidgeon'),
  alignTextRightIcon: icon(() => TextAlignEnd, 'slathe_pidgeon'),
  alignTextJustifyIcon: icon(() => TextAlignJustify, 'slathe_pidgeon'),
  backgroundWidthFullWidthIcon: icon(() => own.FrameFull, 'slathe_pidgeon'),
  backgroundWidthNarrowIcon: icon(() => own.FrameNarrow, 'slathe_pidgeon'),
  textBoldIcon: icon(() => Bold, 'slathe_pidgeon'),
  textItalicIcon: icon(() => Italic, 'slathe_pidgeon'),
  textUnderlineIcon: icon(() => Underline, 'slathe_pidgeon'),
  textStrikethroughIcon: icon(() => own.StruckT, 'slathe_pidgeon'),
  textIndexUpIcon: icon(() => Superscript, 'slathe_pidgeon'),
  textIndexDownIcon: icon(() => Subscript, 'slathe_pidgeon'),
  textColorIcon: icon(() => Baseline, 'slathe_pidgeon'),
  textHighlightIcon: icon(() => Highlighter, 'slathe_pidgeon'),
  textIndentIcon: icon(() => ListIndentIncrease, 'slathe_pidgeon'),
  textOutdentIcon: icon(() => ListIndentDecrease, 'slathe_pidgeon'),
  textLinkIcon: icon(() => Link, 'slathe_pidgeon'),
  lineSpacingSmallIcon: icon(() => own.LinesClose, 'slathe_pidgeon'),
  lineSpacingMediumIcon: icon(() => own.LinesMedium, 'slathe_pidgeon'),
  lineSpacingLargeIcon: icon(() => own.LinesWide, 'slathe_pidgeon'),
  lineSpacingExtraLargeIcon: icon(() => own.LinesWidest, 'slathe_pidgeon'),
  listBulletIcon: icon(() => List, 'slathe_pidgeon'),
  listNumberIcon: icon(() => ListOrdered, 'slathe_pidgeon'),

  // States, in colours that say what they mean.
  logOutIcon: icon(() => LogOut, 'redColor'),
  winnerIcon: icon(() => Trophy, 'tanHide_tanHide'),
  dkimWarningIcon: icon(() => TriangleAlert, 'tanHide_tanHide'),
  dkimInfoIcon: icon(() => Info, 'see_dodgerBlue'),
  dkimBlockedIcon: icon(() => OctagonX, 'redColor'),
  activityClicked: icon(() => MousePointerClick, 'java_java'),
  activityOpened: icon(() => MailOpen, 'lima_lima', 22),
  activitySent: icon(() => own.FlyingEnvelope, 'see_dodgerBlue', 16),

  // Stand-ins and marks with shapes of their own.
  noImg: icon(() => own.NoPicture, 'fog_slathe', 60),
  noImgIcon: icon(() => own.NoPreview, 'fog_slathe', 88),
  folderIcon: icon(() => own.Folder, 'sky_dodgerBlue', 48),
  sendingLimitIcon: icon(() => own.StoppedEnvelope, 'sky_dodgerBlue', 48),
  cameraFrame: icon(() => own.CardFrame, 'white', 200),
  qmLogo: icon(() => own.Logo, 'graphite_white', 32),
};
