import { indiaDay } from '#/billing/indiaDay'
import { useToday } from '#/ui/useToday'
import { useVisitState } from './useVisitState'

/**
 * The day whose entries a desk shows, until another is picked today's. One that stands open overnight goes on with
 * the new day: the first customers of the morning would else be entered under yesterday.
 * @param name as for `useVisitState`
 */
export function useVisitDay(name: string) {
  const today = indiaDay(useToday())
  const [picked, setPicked] = useVisitState<string | null>(name, () => null)
  const setDay = (day: string) => setPicked(day === today ? null : day)
  return [picked ?? today, setDay] as const
}
