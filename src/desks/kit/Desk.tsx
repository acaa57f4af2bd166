import { createContext, type ReactNode, useContext } from 'react'
import type { Again } from '#/net/keep/again'
import type { DrawScreen, Shell } from '#/shell/areaRoutes'
import { MANAGE_GROUPS } from '#/settings/account/rules/manageGroups'
import { pressBack } from '#/shell/backGuards'
import { GROUP_PICTURES } from '#/trade/data/pictures'
import { leaveForms } from '#/ui/page/useAskedBack'
import { PictureAround } from '#/ui/surfaces/EmptySpot'
import type { PictureName } from '#/ui/surfaces/pictures'

interface DeskWays {
  back: () => void
  /** Opens another screen, after a question where something is typed; back leads here again. */
  open: Shell['open']
  /** Whether a screen can be opened in this application: nothing is offered that leads nowhere. */
  leads: Shell['mayShow']
  /** What the route brought: the same for as long as the screen is open, also while a bill lies over it. */
  visit: object | null
  /** A write that the server refused: its form opens with what was typed. */
  again: Again | undefined
}

const Ways = createContext<DeskWays>({
  back: pressBack,
  open: () => undefined,
  leads: () => false,
  visit: null,
  again: undefined,
})

/** The ways out of the desk that the caller stands in. */
export const useDesk = (): DeskWays => useContext(Ways)

/** For what is opened later: what the route brought to be entered again was for the first form. */
export const Later = ({ children }: { children: ReactNode }) => (
  <Ways value={{ ...useDesk(), again: undefined }}>{children}</Ways>
)

/** What the route brought: `useInputs<VehiclesInputs['garage']>()`. */
export const useInputs = <Inputs extends object>(): Partial<Inputs> => useDesk().visit ?? {}

/**
 * The route of a desk. Its parts find the ways to bills, and what has to be entered again, by themselves.
 *
 *     rentals: deskOf(['POST /rentals', 'PATCH /rentals/{id}'], ({ tab }) => <RentalsScreen tab={tab} />)
 *
 * @param writes what its forms send, as far as that may wait for a connection
 */
export const deskOf = <Inputs extends object>(
  writes: readonly string[],
  draw: (inputs: Readonly<Inputs>) => ReactNode,
): DrawScreen<Inputs> =>
  Object.assign(
    ({ inputs, shell }: { inputs: Readonly<Inputs>; shell: Shell }) => (
      <Desk key={againIn(inputs)?.write.key} inputs={inputs} shell={shell}>
        {draw(inputs)}
      </Desk>
    ),
    { writes },
  )

const againIn = (inputs: { again?: Again }): Again | undefined => inputs.again

/** That of the group in which the menu has the desk: its empty lists look like it. */
function pictureOf(inputs: object): PictureName {
  const name = 'name' in inputs ? inputs.name : ''
  const group = MANAGE_GROUPS.find(({ rows }) => rows.some(({ key }) => key === name))
  return group ? GROUP_PICTURES[group.key] : 'bills'
}

interface DeskProps {
  inputs: object
  shell: Pick<Shell, 'back' | 'open'> & Partial<Pick<Shell, 'mayShow'>>
  children: ReactNode
}

/** What `deskOf` draws around a screen; a test gives it a shell of its own. */
export const Desk = ({ inputs, shell, children }: DeskProps) => {
  const { back, mayShow = () => false } = shell
  const open: Shell['open'] = (route) => leaveForms(() => shell.open(route))
  return (
    <Ways value={{ back, open, leads: mayShow, visit: inputs, again: againIn(inputs) }}>
      <PictureAround value={pictureOf(inputs)}>{children}</PictureAround>
    </Ways>
  )
}
