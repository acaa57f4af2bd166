/*
 * Lists the clients who are due for a touch-up and offers a WhatsApp reminder for each. `TouchUps`
 * does the loading, and `TouchUpList` draws what it is given.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { trf, tr } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import { waNumber } from '#/money/rules/waNumber'
import { openChat } from '#/sell/issued/messages/openChat'
import { useBusiness } from '#/settings/business/useBusiness'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { salonTouchUps } from '../client'
import { touchUpMessage, type TouchUpDue } from '../rules/salon'

/** Who should come again these days. */
export function TouchUps() {
  const { data } = useLoad(() => salonTouchUps(), [])
  // Nothing is shown until there is data. `today` comes with the answer and not from the device,
  // so a wrong clock there makes nobody late.
  return data ? <TouchUpList items={data.items} today={data.today} /> : null
}

interface TouchUpListProps {
  items: readonly TouchUpDue[]
  today: string
}

export function TouchUpList({ items, today }: TouchUpListProps) {
  const business = useBusiness()
  // With `||` a blank name counts as missing: a trade name of spaces trims to nothing, and the
  // legal name is tried next.
  const shopName = business?.tradeName?.trim() || business?.legalName?.trim() || tr('our shop')
  const { first, more } = useFirst(items, 10)
  // Stands after the hooks, as React needs the same hooks to run on every render.
  if (items.length === 0) return null
  // One client can be due for several services, so the key joins both ids. Days are compared as
  // text, which is right for days written year first; someone due today is not late yet. The
  // button is off when `waNumber` finds no number to write to.
  return (
    <>
      <Section>{tr('Due for a touch-up')}</Section>
      {first.map(({ contactId, serviceItemId, name, serviceName, phone, lastOn, dueOn }) => (
        <DocRow
          key={`${contactId} ${serviceItemId}`}
          title={dotted([name, serviceName])}
          sub={dotted([
            `${tr('Last done')} ${fmtDay(lastOn)}`,
            dueOn < today ? trf('Late since {0}', fmtDay(dueOn)) : fmtDay(dueOn),
          ])}
        >
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Remind on WhatsApp')}
              disabled={waNumber(phone) === null}
              onPress={() =>
                void openChat(
                  phone,
                  withPoweredBy(touchUpMessage(trf, shopName, name, serviceName)),
                )
              }
            />
          </BtnRow>
        </DocRow>
      ))}
      {more}
    </>
  )
}
