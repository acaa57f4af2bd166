import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'

/** For switches that save when they are pressed: one at a time, and the last failure in words. */
export function useInstantSave() {
  const [wrong, setWrong] = useState('')
  const { busy, problem, book } = useBooking({
    why: (error) => errorText(error, tr('Could not save. Try again.')),
  })
  return {
    busy,
    problem: wrong || problem,
    setProblem: setWrong,
    save: (work: () => Promise<unknown>) => {
      setWrong('')
      void book(work)
    },
  }
}
