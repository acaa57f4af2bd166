/*
 * Asks for the scrap that came out of a production run, as an item and a quantity held together by
 * the parent.
 */
import { TextBox } from '#/desks/kit/TextBox'
import { tr } from '#/i18n/tr'
import type { Scrap } from '../../rules/boxes'
import { ItemPick } from '#/desks/kit/ItemPick'

interface ScrapBoxProps {
  value: Scrap
  /**
   * Gets both fields at once; the spread keeps the one that was not touched.
   */
  onChange: (scrap: Scrap) => void
  problem?: string | undefined
}

/**
 * The quantity box stays while it holds text, even after the item is cleared, so a leftover
 * quantity can be seen and erased.
 */
export const ScrapBox = ({ value, onChange, problem }: ScrapBoxProps) => (
  <>
    <ItemPick
      label={tr('Scrap item (if any)')}
      value={value.item}
      onChange={(item) => onChange({ ...value, item })}
    />
    {(value.item !== null || value.quantity !== '') && (
      <TextBox
        field={{ kind: 'decimal' }}
        label={tr('Scrap quantity')}
        value={value.quantity}
        onChange={(quantity) => onChange({ ...value, quantity })}
        problem={problem}
      />
    )}
  </>
)
