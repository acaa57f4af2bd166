/*
 * Draws the route, lorry and goods part of the receipt form. Every box is bound through `form`,
 * while the two places and the e-way bill number are also read here to decide on two warnings.
 * Both warnings only inform: nothing in here stops the receipt from being saved.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { InRow } from '#/desks/kit/InRow'
import { TextBox } from '#/desks/kit/TextBox'
import { listLorryReceipts } from '#/desks/transport/client'
import { sameRoute } from '#/desks/transport/rules/sameRoute'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import type { LrFormState } from './LrForm'

/** Other receipts with the same e-way bill number. */
function useSameEway(number: string | null, own: string | undefined): string[] {
  // Without a number there is no loader, so nothing is asked. The number is also the dependency,
  // so another number asks again.
  const { data } = useLoad(
    number ? () => listLorryReceipts({ search: number, page: 1, limit: 10 }) : null,
    [number],
  )
  // The search may match on more than the e-way bill number, so each hit is compared with it
  // exactly. The receipt being edited and cancelled ones do not count: of its own receipt, a
  // cancelled one and one other with the same number, only the last is named. For a new receipt
  // `own` is undefined and rules out nothing. Until the answer is there the list is empty, and no
  // warning shows.
  return (data?.items ?? []).flatMap((lr) =>
    lr.ewayBillNo === number && lr.id !== own && lr.status !== 'CANCELLED' ? lr.number : [],
  )
}

export function RouteAndGoods({ form, own }: { form: LrFormState; own: string | undefined }) {
  // Any of these may be empty; the places are handed to `sameRoute` as empty text then.
  const { fromPlace, toPlace, ewayBillNo } = form.values
  const sameEway = useSameEway(ewayBillNo, own)
  return (
    <>
      <Section>{tr('ROUTE AND LORRY')}</Section>
      <Card>
        <InRow>
          <TextBox
            {...form.of('fromPlace')}
            label={trc('place', 'From')}
            example={tr('e.g. Ahmedabad')}
          />
          <TextBox {...form.of('toPlace')} label={trc('place', 'To')} example={tr('e.g. Mumbai')} />
        </InRow>
        {sameRoute(fromPlace ?? '', toPlace ?? '') && (
          <Words tone="warning">{tr('From and To are the same place. Check them.')}</Words>
        )}
        <Boxes of={form} names={['vehicleNo']} />
        <InRow>
          <Boxes of={form} names={['driverName']} />
          <Boxes of={form} names={['driverPhone']} />
        </InRow>
      </Card>
      <Section>{tr('GOODS')}</Section>
      <Card>
        <TextBox {...form.of('goodsDescription')} example={tr('e.g. 40 bags cement')} />
        <InRow>
          <Boxes of={form} names={['packages']} />
          <TextBox {...form.of('packageUnit')} example={tr('e.g. bags')} />
        </InRow>
        <TextBox
          {...form.of('terms')}
          example={tr("Leave blank for the usual terms (carried at owner's risk...)")}
        />
        <Boxes of={form} names={['weightKg']} />
        <TextBox
          {...form.of('declaredValuePaise')}
          example={tr('Optional - printed, never billed')}
        />
        <TextBox {...form.of('ewayBillNo')} example={tr('Optional - 12 digits')} />
        {sameEway.length > 0 && (
          <Words tone="warning">
            {trf('This e-way bill number is already on {0}.', sameEway.join(', '))}
          </Words>
        )}
      </Card>
    </>
  )
}
