/*
 * Checks the parts of the theme that need no rendering: colour mixing, soft shadows, the derived
 * stone sets and the lookups that must cope with unknown names. Expected colours are written out,
 * so a change to a base colour or opacity used here must be made in both places.
 */
import { expect, it } from 'vitest'
import { THEMES, alpha, dark, isPalette, light, posTileColour, soft } from './theme'

const { stone } = THEMES

it('mixes a colour with an opacity', () => {
  expect(alpha('#FFF0D7', 0.09)).toBe('rgba(255,240,215,0.09)')
  // Leading zeros must survive: 0x000A0B is 2571, which splits into 0, 10 and 11.
  expect(alpha('#000A0B', 1)).toBe('rgba(0,10,11,1)')
})

it('puts a shadow in the place of a border, where the look is soft', () => {
  const boxShadow = 'inset 3px 3px 6px #D3C9B8, inset -3px -3px 6px #FFFFFF'
  expect(soft(stone.light, 'press', true)).toEqual({ boxShadow })
  expect(soft(stone.light, 'press')).toEqual({ boxShadow, borderColor: 'transparent' })
  // The general sets have no `soft`, so styles keep their own borders.
  expect([soft(light, 'raise'), soft(dark, 'edge')]).toEqual([undefined, undefined])
})

it('derives the stone sets', () => {
  expect(stone.light).toMatchObject({
    bgTop: '#FBF8F2',
    bgMid: '#EFE9DF',
    scrim: 'rgba(239,233,223,0.55)',
    topbarBg: 'rgba(251,248,242,0.86)',
    inputBorder: 'rgba(92,87,77,0.4)',
    accentInk: '#005A5A',
    chart1: '#006666',
    link: light.link,
  })
  expect(stone.dark).toMatchObject({
    overlayScrim: 'rgba(26,26,25,0.92)',
    cardGlassBorder: 'rgba(255,240,215,0.07)',
    inputBorder: 'rgba(179,170,156,0.35)',
    micRing: '#E6B653',
    success: dark.success,
  })
  // onAct is not one of the palette's six inks; actionColours picks it by mode.
  expect(stone.dark.act).toMatchObject({ delete: '#EE857D', onAct: '#0F1312' })
})

it('gives an unknown tile colour the first pair', () => {
  expect(posTileColour('dark', 'c3')).toEqual({ bg: '#4F2723', ink: '#F2F6F5' })
  // 'c9' asks for index 8 of eight pairs, 'c0' for -1 and 'c1.5' for 0.5: none exists.
  for (const key of ['c9', 'c0', '', 'c1.5']) {
    expect(posTileColour('light', key)).toEqual({ bg: '#CFE8E6', ink: '#1A1712' })
  }
})

it('knows its palettes by their exact names', () => {
  // Plain objects inherit 'toString', so a test with `in` on THEMES would accept it.
  expect(['stone', 'Stone', 'toString', undefined].map(isPalette)).toEqual([
    true,
    false,
    false,
    false,
  ])
})
