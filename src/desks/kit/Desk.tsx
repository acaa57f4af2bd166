import { createContext, type ReactNode, useContext } from 'react'
import type { Again } from '#/net/keep/again'
import { type DrawScreen, formOf, type Shell } from '#/shell/areaRoutes'
import { pressBack } from '#/shell/backGuards'

interface DeskWays {
  back: () => void
  /** Opens another screen; back leads here again. */
  open: Shell['open']
  /** The same for as long as the screen is open, also while a bill lies over it. */
  visit: object
  /** A write that the server refused: its form opens with what was typed. */
  again: Again | undefined
}

const Ways = createContext<DeskWays>({
  back: pressBack,
  open: () => undefined,
  visit: {},
  again: undefined,
})

/** The ways out of the desk that the caller stands in. */
export const useDesk = (): DeskWays => useContext(Ways)

/**
 * The route of a desk. Its parts find the ways to bills, and what has to be entered again, by themselves.
 *
 *     rentals: deskOf(['POST /rentals', 'PATCH /rentals/{id}'], ({ tab }) => <RentalsScreen tab={tab} />)
 *
 * @param writes what its forms send, as far as that may wait for a connection
 */
export const deskOf = <Inputs extends { again?: Again }>(
  writes: readonly string[],
  draw: (inputs: Readonly<Inputs>) => ReactNode,
): DrawScreen<Inputs> =>
  formOf(writes, ({ inputs, shell }) => (
    <Desk key={inputs.again?.write.key} inputs={inputs} shell={shell}>
      {draw(inputs)}
    </Desk>
  ))

interface DeskProps {
  inputs: { again?: Again }
  shell: Pick<Shell, 'back' | 'open'>
  children: ReactNode
}

/** What `deskOf` draws around a screen; a test gives it a shell of its own. */
export const Desk = ({ inputs, shell: { back, open }, children }: DeskProps) => (
  <Ways value={{ back, open, visit: inputs, again: inputs.again }}>{children}</Ways>
)
