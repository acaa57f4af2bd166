/*
 * Removes the first of two rows in a small form and compares the elements before and after.
 */
import { screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { showScreen } from '#test/showScreen'
import { Boxes } from './Boxes'
import { Rows } from './Rows'
import { words } from './rules/fields'
import { rows } from './rules/rows'

const GARMENTS = rows('Garments', { item: words('Item', 60) })

it('has another button under the finger once a row has gone, and the same boxes', async () => {
  function Form() {
    const [value, setValue] = useState(GARMENTS.write([{ item: 'Shirt' }, { item: 'Saree' }]))
    return (
      <Rows label="" value={value} onChange={setValue} field={GARMENTS} addLabel="Add">
        {(row) => <Boxes of={row} names={['item']} />}
      </Rows>
    )
  }
  const user = showScreen(<Form />)
  // Both are taken before the press, to compare identity later. Rows are keyed by place, so the
  // first box stays and "Saree" moves into it. The button is keyed by the number of rows, which
  // falls from 2 to 1, so React draws a new one.
  const [button, box] = [screen.getAllByText('Remove')[0]!, screen.getAllByLabelText('Item')[0]!]
  await user.click(button)
  expect(screen.getByLabelText<HTMLInputElement>('Item').value).toBe('Saree')
  expect(screen.getByLabelText('Item')).toBe(box)
  expect(screen.getByText('Remove')).not.toBe(button)
})
