/*
 * Derives whole token sets from a few base colours and offers them by palette and mode. build lays
 * a palette's colours over the general set of its mode; the stone sets then replace some of the
 * results and add their shadows. THEMES gives the type Palette its names, while isPalette checks
 * names at run time, such as one read back from storage, against PALETTE_KEYS.
 */
import { alpha } from './alpha'
import {
  type ActionInks,
  type Mode,
  type SoftSet,
  type ThemeTokens,
  actionColours,
  dark,
  light,
} from './tokens'

/** The few colours from which a whole token set follows. */
interface PaletteBase {
  accent: string
  onAccent: string
  /** Accent-coloured text on a plain ground. */
  accentText: string
  accentSoft: string
  accentDeep: string
  marigold: string
  /**
   * Also the colour of the three veils, which differ only in opacity.
   */
  appBg: string
  surface: string
  /**
   * Becomes bgTop and nothing else; the token called surface2 is filled from `sb`.
   */
  surface2: string
  /** The second surface. */
  sb: string
  border: string
  divider: string
  text1: string
  /**
   * Serves secondary and tertiary text alike and, thinned, the outline of inputs.
   */
  text2: string
  /**
   * Left out, the first chart colour is the accent.
   */
  chart1?: string
  act: ActionInks
}

/**
 * The general set is spread first, so roles not named after it, such as success, link and chan,
 * keep the values of `light` or `dark`. Colours that pass through alpha must have the form
 * "#RRGGBB": by day the surface '#FBF8F2' at 0.86 makes the glass 'rgba(251,248,242,0.86)'.
 */
function build(mode: Mode, base: PaletteBase): ThemeTokens {
  const night = mode === 'dark'
  const glass = night ? alpha(base.sb, 0.8) : alpha(base.surface, 0.86)
  // By night the accent tints the edge of cards, and `border` colours the top bar's edge alone.
  const glassBorder = night ? alpha(base.accent, 0.28) : alpha(base.border, 0.55)
  return {
    ...(night ? dark : light),
    mode,
    bgTop: base.surface2,
    bgMid: base.appBg,
    bgBot: base.sb,
    scrim: alpha(base.appBg, night ? 0.45 : 0.55),
    backdropScrim: alpha(base.appBg, night ? 0.68 : 0.62),
    overlayScrim: alpha(base.appBg, night ? 0.92 : 0.95),
    appBg: base.appBg,
    surface: base.surface,
    surface2: base.sb,
    chipBg: base.accentSoft,
    hover: base.accentSoft,
    accentSoft: base.accentSoft,
    card: glass,
    cardBorder: glassBorder,
    textPrimary: base.text1,
    textSecondary: base.text2,
    textTertiary: base.text2,
    inputBg: night ? alpha(base.sb, 0.82) : alpha(base.surface, 0.92),
    inputBorder: alpha(base.text2, night ? 0.35 : 0.4),
    divider: base.divider,
    topbarBg: alpha(night ? base.sb : base.surface, 0.86),
    topbarBorder: base.border,
    cardGlass: glass,
    cardGlassBorder: glassBorder,
    accent: base.accent,
    accentText: base.onAccent,
    accentInk: base.accentText,
    accentDeep: base.accentDeep,
    marigold: base.marigold,
    chart1: base.chart1 ?? base.accent,
    chart2: base.marigold,
    mic: base.accent,
    onMic: base.onAccent,
    micRing: base.marigold,
    act: actionColours(mode, base.act),
  }
}

// By day a shadow falls to the lower right and a white light to the upper left; by night the light
// is a faint warm line inside the edge.
const softLight: SoftSet = {
  raise: '5px 5px 10px #D3C9B8, -5px -5px 10px #FFFFFF',
  raiseSm: '3px 3px 6px #D3C9B8, -3px -3px 6px #FFFFFF',
  press: 'inset 3px 3px 6px #D3C9B8, inset -3px -3px 6px #FFFFFF',
  edge: '2px 2px 6px #D3C9B8, -2px -2px 5px #FFFFFF',
  bar: '0px -3px 10px #DDD4C4',
  dot: '#D6CBB8',
}

/**
 * `press` turns the light round: the dark falls inside the upper left and the faint line lies at
 * the lower right, so the element looks sunken.
 */
const softDark: SoftSet = {
  raise: '6px 6px 14px #0A0A09, inset 1px 1px 0px rgba(255,240,215,0.09)',
  raiseSm: '3px 3px 8px #0A0A09, inset 1px 1px 0px rgba(255,240,215,0.22)',
  press: 'inset 3px 3px 7px #0A0A09, inset -1px -1px 0px rgba(255,240,215,0.10)',
  edge: '3px 3px 9px #0A0A09, inset 1px 1px 0px rgba(255,240,215,0.07)',
  bar: '0px -4px 14px #0A0A09, inset 0px 1px 0px rgba(255,240,215,0.08)',
  dot: alpha('#FFF0D7', 0.09),
}

/**
 * The fields after the spread must stay there: they put an opaque surface in place of build's
 * glass.
 */
const stoneLight: ThemeTokens = {
  ...build('light', {
    accent: '#006666',
    onAccent: '#FFFFFF',
    accentText: '#005A5A',
    accentSoft: '#E3EEEA',
    accentDeep: '#004D4D',
    marigold: '#9A6516',
    appBg: '#EFE9DF',
    surface: '#FBF8F2',
    surface2: '#FBF8F2',
    sb: '#FBF8F2',
    border: '#E4DCCD',
    divider: '#E4DCCD',
    text1: '#1E2938',
    text2: '#5C574D',
    act: ['#1A639A', '#04595F', '#82520A', '#A9251B', '#4D5B5B', '#1A6942'],
  }),
  card: '#FBF8F2',
  cardGlass: '#FBF8F2',
  cardBorder: alpha('#D3C9B8', 0.5),
  cardGlassBorder: alpha('#D3C9B8', 0.5),
  inputBg: '#FBF8F2',
  inputBorder: alpha('#5C574D', 0.4),
  soft: softLight,
}

/**
 * inputBorder is not replaced here, so build's mix of text2 stands: 'rgba(179,170,156,0.35)'.
 */
const stoneDark: ThemeTokens = {
  ...build('dark', {
    accent: '#5EC4BE',
    onAccent: '#0F1312',
    accentText: '#74CEC8',
    accentSoft: '#183634',
    accentDeep: '#3FA9A3',
    marigold: '#E6B653',
    appBg: '#1A1A19',
    surface: '#2B2823',
    surface2: '#2B2823',
    sb: '#2B2823',
    border: '#3A3630',
    divider: '#3A3630',
    text1: '#E3EAE8',
    text2: '#B3AA9C',
    act: ['#5AAEE8', '#0EB0BE', '#E39A2C', '#EE857D', '#9AABAB', '#3BBD7C'],
  }),
  card: '#2B2823',
  cardGlass: '#2B2823',
  cardBorder: alpha('#FFF0D7', 0.07),
  cardGlassBorder: alpha('#FFF0D7', 0.07),
  inputBg: '#2B2823',
  soft: softDark,
}

/**
 * `satisfies` demands both modes of each palette yet keeps the literal keys, which Palette needs.
 */
export const THEMES = {
  stone: { light: stoneLight, dark: stoneDark },
} satisfies Record<string, Record<Mode, ThemeTokens>>

export type Palette = keyof typeof THEMES

/**
 * A new palette must be added here too. The compiler does not ask for it, but isPalette would
 * refuse the name and reloadPalette would fall back to 'stone'.
 */
export const PALETTE_KEYS: readonly Palette[] = ['stone']

export const isPalette = (name: unknown): name is Palette =>
  PALETTE_KEYS.some((palette) => palette === name)
