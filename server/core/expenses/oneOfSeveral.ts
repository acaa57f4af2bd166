import { refuse } from '../../frame/refusal'
import type { Owed } from './payOwed'

/** Whoever pays sees on their pages which of them it was. */
export const oneOfSeveral = (name: string, paise: number, each: readonly number[] = []): Owed => ({
  name,
  owedPaise: 0,
  each,
  question: `Several people are called ${name}. Does this pay one of them?`,
  paise,
  pay: () =>
    refuse(
      409,
      'SEVERAL_CALLED',
      `Record this on the page of the ${name} who was paid. If it stands here already, cancel it here.`,
    ),
})
