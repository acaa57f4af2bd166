import { Err } from '#/desks/kit/Err'
import type { Fields } from '#/desks/kit/rules/form'
import { readTyped, type Typed } from '#/desks/kit/rules/group'

interface GroupProblemProps<Of extends Fields> {
  of: Of
  value: Typed<Of>
  problem: string | null
}

/** What is wrong with several boxes together; what is wrong with one stands at that box. */
export const GroupProblem = <Of extends Fields>({ of, value, problem }: GroupProblemProps<Of>) =>
  readTyped(of, value).problem === null && problem !== null ? <Err text={problem} /> : null
