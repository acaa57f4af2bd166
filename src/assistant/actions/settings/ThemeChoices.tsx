/*
 * Offers light, dark or following the phone. The choice is made through the theme hook on the
 * device, so no offline state is passed to Choices.
 */
import { tr, trf, trk } from '#/i18n/tr'
import { useThemeMode } from '#/ui/theme/theme'
import type { ChangeCardProps } from '../parts/cardProps'
import { Choices } from './parts/Choices'

const MODES = [
  ['light', trk('Light')],
  ['dark', trk('Dark')],
  ['auto', trk('Follow phone')],
] as const

export function ThemeChoices({ change: { value }, ...card }: ChangeCardProps) {
  const { mode, setMode } = useThemeMode()
  // The change says "system" where the tile key is "auto"; without the translation no tile would
  // be selected.
  return (
    <Choices
      {...card}
      preselect={value === 'system' ? 'auto' : value}
      items={MODES.map(([key, words]) => ({
        key,
        label: tr(words),
        current: key === mode,
        confirm: trf('Use {0} mode', tr(words)),
        // Async only because Choices expects a promise; setMode itself is not awaited.
        apply: async () => {
          setMode(key)
          return trf('Done. The app is now in {0} mode.', tr(words))
        },
      }))}
    />
  )
}
