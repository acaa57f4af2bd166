import { Answer } from '#/desks/kit/Answer'
import { useLoad } from '#/ui/page/useLoad'
import { listCommissionRates } from './client'
import { RateForm } from './RateForm'
import { RateList } from './RateList'

/** Who earns how much on what. */
export function Rates() {
  const rates = useLoad(listCommissionRates)
  return (
    <>
      <RateForm />
      <Answer load={rates}>{({ items }) => <RateList rates={items} />}</Answer>
    </>
  )
}
