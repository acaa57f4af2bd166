/*
 * Shows the parts that reports are built from: figures with and without a tone, lines with and
 * without notes or an action, two period pickers and a load that fails. The amounts are ready-made
 * texts; the pickers and the load come from the hooks of the application.
 */
import { Line } from '#/books/reports/parts/Line'
import { Loaded } from '#/books/reports/parts/Loaded'
import { Stats } from '#/books/reports/parts/Stats'
import { usePeriod } from '#/books/reports/parts/usePeriod'
import { useReportPeriod } from '#/books/reports/parts/useReportPeriod'
import { ApiError } from '#/net/errors'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Page } from '#/ui/page/Page'
import { useLoad } from '#/ui/page/useLoad'

/**
 * Rejects with a 403, so Loaded gets a failed load and its child has no text to print. It stands
 * outside the component to stay the same function from render to render, whatever the hook does
 * with it.
 */
const refused = async (): Promise<string> => {
  throw new ApiError(403, 'no')
}

export function ReportPieces() {
  const period = usePeriod('custom')
  const bank = useReportPeriod('Last 30 days')
  const load = useLoad(refused)
  return (
    <Page title="Item-wise Profit" sub="From your books, not this phone">
      {period.picker}
      <Card>
        <Stats
          items={[
            { label: 'Sales', value: '₹1,25,000.00' },
            { label: 'Profit', value: '₹31,250.00', tone: 'good' },
            { label: 'Net', value: '-₹450.00', tone: 'bad' },
          ]}
        />
        <Line
          title="Basmati rice, 5 kg"
          note="Qty 40 · no purchase price"
          right="₹8,400.00"
          rightNote="₹24,000.00 sales · 35.00%"
        />
        <Line title="Steel bucket" right="-₹120.00" danger />
        <Line
          title="Meena Patel"
          note="Last bill 3 Sep 2026 · 111 days ago"
          right="₹12,300.00"
          rightNote="All-time sales"
          action={<Btn small ghost label="Remind" />}
        />
      </Card>
      {bank.picker}
      <Loaded load={load}>{(text) => text}</Loaded>
    </Page>
  )
}
