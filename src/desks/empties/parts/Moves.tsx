import { Register } from '#/desks/kit/Register'
import { tr } from '#/i18n/tr'
import { listEmptiesMoves } from '../client'
import { MoveRow } from './MoveRow'

/** All that went out and came back, the newest first. */
export const Moves = () => (
  <Register
    read={(page) => listEmptiesMoves({ page })}
    writes={['POST /empties/moves/{id}/void']}
    empty={{
      title: tr('No entries yet.'),
      body: tr('Every container given, exchanged, taken back or kept is listed here.'),
    }}
    renderEntry={(move) => <MoveRow key={move.id} move={move} />}
  />
)
