import { alpha } from './alpha'

export type Mode = 'light' | 'dark'

/** Shadows of the soft look as CSS box-shadow texts, and the colour of the backdrop's dots. */
export interface SoftSet {
  /** Large raised elements. */
  raise: string
  /** Buttons and chips at rest, the active tab. */
  raiseSm: string
  /** Buttons while pressed, and input fields, which look sunken. */
  press: string
  /** Cards and panels. */
  edge: string
  /** The bottom bar, which casts its shadow upward. */
  bar: string
  dot: string
}

export type SoftKind = Exclude<keyof SoftSet, 'dot'>

/** Fills of action buttons, and the texts that stand on them. */
export interface ActionColours {
  share: string
  print: string
  download: string
  delete: string
  cancel: string
  money: string
  whatsapp: string
  onWhatsapp: string
  /** Text on every fill above but WhatsApp's. */
  onAct: string
}

/** One set of colours by role. Every screen draws with these and with no colour of its own. */
export interface ThemeTokens {
  mode: Mode
  /** Present in the soft look: a dotted backdrop, and shadows in place of borders. */
  soft?: SoftSet

  bgTop: string
  bgMid: string
  bgBot: string
  /** Veil behind dialogs and spotlights. */
  scrim: string
  backdropScrim: string
  /** Near-opaque veil of full-screen overlays. */
  overlayScrim: string
  appBg: string
  surface: string
  /** Skeleton rows, placeholders, search boxes, neutral pills. */
  surface2: string
  /** Chips, unselected segments, tinted notes. */
  chipBg: string
  hover: string
  accentSoft: string

  success: string
  warning: string
  danger: string
  successBg: string
  warningBg: string
  dangerBg: string
  draft: string
  sent: string
  /** What waits for the user. */
  pending: string

  card: string
  cardBorder: string
  textPrimary: string
  textSecondary: string
  textTertiary: string
  inputBg: string
  /** Also the outline of unselected choices and the off track of switches. */
  inputBorder: string
  divider: string
  topbarBg: string
  topbarBorder: string
  cardGlass: string
  cardGlassBorder: string

  accent: string
  /** Text and icons on an accent fill. */
  accentText: string
  /** Accent-coloured text and icons on a plain ground. */
  accentInk: string
  link: string
  accentDeep: string
  marigold: string
  chart1: string
  chart2: string
  mic: string
  onMic: string
  micRing: string

  act: ActionColours
  /** One colour for each message channel. */
  chan: { whatsapp: string; sms: string; email: string }
  /** Inks of business cards and QR codes, which look the same in both modes. */
  bcInk: {
    paper: string
    ink: string
    soft: string
    warm: string
    night: string
    onNight: string
  }
}

/** Share, print, download, delete, cancel, money. */
export type ActionInks = readonly [string, string, string, string, string, string]

export function actionColours(mode: Mode, inks: ActionInks): ActionColours {
  const [share, print, download, remove, cancel, money] = inks
  return {
    share,
    print,
    download,
    delete: remove,
    cancel,
    money,
    whatsapp: '#25D366',
    onWhatsapp: '#07301A',
    onAct: mode === 'dark' ? '#0F1312' : '#FFFFFF',
  }
}

const bcInk: ThemeTokens['bcInk'] = {
  paper: '#FFFFFF',
  ink: '#17211F',
  soft: '#55625F',
  warm: '#FBF4E6',
  night: '#0F1312',
  onNight: '#F2F6F5',
}

export const light: ThemeTokens = {
  mode: 'light',
  bgTop: '#F9F6F1',
  bgMid: '#F6F3EE',
  bgBot: '#EFEBE4',
  scrim: alpha('#F6F3EE', 0.55),
  backdropScrim: alpha('#F6F3EE', 0.62),
  overlayScrim: alpha('#F6F3EE', 0.95),
  appBg: '#F6F3EE',
  surface: '#FFFDFA',
  surface2: '#EFEBE4',
  chipBg: '#D8ECEA',
  hover: '#D8ECEA',
  accentSoft: '#D8ECEA',
  success: '#1F6B45',
  warning: '#7A5410',
  danger: '#A3312A',
  successBg: '#DDF0E5',
  warningBg: '#F4E8CF',
  dangerBg: '#F6E0DC',
  draft: '#6366F1',
  sent: '#0EA5E9',
  pending: '#7A5410',
  card: alpha('#FFFDFA', 0.86),
  cardBorder: alpha('#E3DDD3', 0.55),
  textPrimary: '#16211F',
  textSecondary: '#5A6461',
  textTertiary: '#6B7572',
  inputBg: alpha('#FFFDFA', 0.92),
  inputBorder: alpha('#5A6461', 0.4),
  divider: '#E3DDD3',
  topbarBg: alpha('#FFFDFA', 0.86),
  topbarBorder: '#E3DDD3',
  cardGlass: alpha('#FFFDFA', 0.86),
  cardGlassBorder: alpha('#E3DDD3', 0.55),
  accent: '#0B6B6B',
  accentText: '#FFFFFF',
  accentInk: '#0A6363',
  link: '#1B64A8',
  accentDeep: '#085656',
  marigold: '#B7791F',
  chart1: '#0B6B6B',
  chart2: '#B7791F',
  mic: '#0B6B6B',
  onMic: '#FFFFFF',
  micRing: '#B7791F',
  act: actionColours('light', ['#1E6FA9', '#056068', '#975F0C', '#C82C20', '#5E6E6E', '#1F7A4D']),
  chan: { whatsapp: '#128C4A', sms: '#2B4FD0', email: '#7A4BC4' },
  bcInk,
}

export const dark: ThemeTokens = {
  mode: 'dark',
  bgTop: '#161B1A',
  bgMid: '#121615',
  bgBot: '#0E1110',
  scrim: alpha('#121615', 0.45),
  backdropScrim: alpha('#121615', 0.68),
  overlayScrim: alpha('#121615', 0.92),
  appBg: '#121615',
  surface: '#1A201F',
  surface2: '#0F1312',
  chipBg: '#183634',
  hover: '#183634',
  accentSoft: '#183634',
  success: '#7DD3A0',
  warning: '#E8BB5F',
  danger: '#F08C82',
  successBg: '#16332A',
  warningBg: '#383019',
  dangerBg: '#3D2321',
  draft: '#6366F1',
  sent: '#0EA5E9',
  pending: '#E8BB5F',
  card: alpha('#0F1312', 0.8),
  cardBorder: alpha('#5EC4BE', 0.28),
  textPrimary: '#E3EAE8',
  textSecondary: '#9AA7A4',
  textTertiary: '#838F8C',
  inputBg: alpha('#0F1312', 0.82),
  inputBorder: alpha('#9AA7A4', 0.35),
  divider: '#2A3332',
  topbarBg: alpha('#0F1312', 0.86),
  topbarBorder: '#2A3332',
  cardGlass: alpha('#0F1312', 0.8),
  cardGlassBorder: alpha('#5EC4BE', 0.28),
  accent: '#5EC4BE',
  accentText: '#0F1312',
  accentInk: '#74CEC8',
  link: '#6CB4F0',
  accentDeep: '#3FA9A3',
  marigold: '#E6B653',
  chart1: '#5EC4BE',
  chart2: '#E6B653',
  mic: '#5EC4BE',
  onMic: '#0F1312',
  micRing: '#E6B653',
  act: actionColours('dark', ['#419CDD', '#0EB0BE', '#CF8414', '#E67168', '#879999', '#2AA96A']),
  chan: { whatsapp: '#25D366', sms: '#7C94F5', email: '#B79BF2' },
  bcInk,
}

/** The name of one colour. */
export type Colour = {
  [Name in keyof ThemeTokens]-?: ThemeTokens[Name] extends string ? Name : never
}[Exclude<keyof ThemeTokens, 'mode'>]
