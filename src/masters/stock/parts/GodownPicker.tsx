/*
 * Draws a chip for each godown, marks the default one, and passes the tapped id to the choice that
 * its caller holds.
 */
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import type { GodownChoice } from '../useGodownChoice'

/** Asks for the place only in a shop that has several. */
export function GodownPicker({ g, label }: { g: GodownChoice; label: string }) {
  const { godowns, choice, setChoice } = g
  // With one godown or none there is nothing to choose, and the choice is left untouched.
  if (godowns.length < 2) return null
  return (
    <>
      <Section>{label}</Section>
      <Chips
        options={godowns.map(
          ({ id, name, isDefault }) =>
            [id, isDefault ? `${name} · ${tr('default')}` : name] as const,
        )}
        value={choice ?? ''}
        onChange={setChoice}
      />
    </>
  )
}
