import { useState } from 'react'
import { type List, Register, type RegisterProps } from '#/desks/kit/Register'
import { tr, trc } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'

interface OpenOrAllProps<Answered extends List> extends Omit<
  RegisterProps<Answered>,
  'read' | 'question' | 'top'
> {
  /** Without a status all of them. */
  read: (status?: 'OPEN') => Promise<Answered>
}

/** A register of what comes to an end: first those that are still open. */
export function OpenOrAll<Answered extends List>({ read, ...register }: OpenOrAllProps<Answered>) {
  const [filter, setFilter] = useState<'OPEN' | 'ALL'>('OPEN')
  return (
    <Register
      {...register}
      read={() => read(filter === 'OPEN' ? filter : undefined)}
      question={[filter]}
      top={
        <Chips
          options={[
            ['OPEN', trc('factory', 'Open')],
            ['ALL', tr('All')],
          ]}
          value={filter}
          onChange={setFilter}
        />
      }
    />
  )
}
