import { tr, trc, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { sameRoute } from '#/desks/transport/rules/sameRoute'
import { Pair } from './Labelled'
import { LrInput } from './LrInput'
import type { LrFormState } from './useLrForm'

export function RouteAndGoods({ form }: { form: LrFormState }) {
  const { draft, sameEway } = form
  const optional = tr('Optional')
  return (
    <>
      <Section>{tr('ROUTE AND LORRY')}</Section>
      <Card gap={10}>
        <Pair>
          <LrInput
            form={form}
            field={'fromPlace'}
            label={trc('place', 'From')}
            maxLength={80}
            placeholder={tr('e.g. Ahmedabad')}
          />
          <LrInput
            form={form}
            field={'toPlace'}
            label={trc('place', 'To')}
            maxLength={80}
            placeholder={tr('e.g. Mumbai')}
          />
        </Pair>
        {sameRoute(draft.fromPlace, draft.toPlace) && (
          <Words tone="warning">{tr('From and To are the same place. Check them.')}</Words>
        )}
        <LrInput
          form={form}
          field={'vehicleNo'}
          label={tr('Vehicle no.')}
          maxLength={20}
          placeholder={optional}
          autoCapitalize="characters"
        />
        <Pair>
          <LrInput
            form={form}
            field={'driverName'}
            label={tr('Driver')}
            maxLength={60}
            placeholder={optional}
          />
          <LrInput
            form={form}
            field={'driverPhone'}
            label={tr("Driver's phone")}
            maxLength={16}
            placeholder={optional}
            keyboardType="phone-pad"
          />
        </Pair>
      </Card>
      <Section>{tr('GOODS')}</Section>
      <Card gap={10}>
        <LrInput
          form={form}
          field={'goodsDescription'}
          label={tr('What is carried')}
          maxLength={300}
          placeholder={tr('e.g. 40 bags cement')}
        />
        <Pair>
          <LrInput
            form={form}
            field={'packages'}
            label={tr('Packages')}
            maxLength={7}
            placeholder={optional}
            keyboardType="number-pad"
          />
          <LrInput
            form={form}
            field={'packageUnit'}
            label={tr('Packages are')}
            maxLength={20}
            placeholder={tr('e.g. bags')}
          />
        </Pair>
        <LrInput
          form={form}
          field={'terms'}
          label={tr('Terms printed on the LR')}
          maxLength={1000}
          placeholder={tr("Leave blank for the usual terms (carried at owner's risk...)")}
          multiline
        />
        <LrInput
          form={form}
          field={'weightKg'}
          label={tr('Weight (kg)')}
          maxLength={13}
          placeholder={optional}
          keyboardType="decimal-pad"
        />
        <LrInput
          form={form}
          field={'declaredValue'}
          label={tr('Value of the goods (₹)')}
          placeholder={tr('Optional - printed, never billed')}
          keyboardType="decimal-pad"
        />
        <LrInput
          form={form}
          field={'ewayBillNo'}
          label={tr('E-way bill no.')}
          maxLength={12}
          placeholder={tr('Optional - 12 digits')}
          digits
        />
        {sameEway.length > 0 && (
          <Words tone="warning">
            {trf('This e-way bill number is already on {0}.', sameEway.join(', '))}
          </Words>
        )}
      </Card>
    </>
  )
}
