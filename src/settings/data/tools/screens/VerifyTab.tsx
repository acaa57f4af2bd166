/*
 * Loads the server's findings about the books once the tab is shown and lists each with its count,
 * errors in the danger colour and the rest as warnings. An empty list becomes the message that all
 * is well.
 */
import { said } from '#/net/said'
import { tr } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { verifyData } from '../client'

/** What is amiss in the books on the server. */
export function VerifyTab() {
  const t = useTheme()
  // Loading and error are passed on only while there is no data, so findings already on the screen
  // are not replaced by either during a reload.
  const { data, error, loading, reload } = useLoad(verifyData)
  const findings = data?.findings ?? []
  return (
    <ScreenState
      loading={loading && !data}
      error={data ? undefined : error}
      onRetry={() => void reload()}
      isEmpty={findings.length === 0}
      empty={{
        title: tr('Everything checks out'),
        body: tr('Every item has an HSN code, every GST party a GSTIN, and every bill adds up.'),
      }}
    >
      <Card>
        {findings.map(({ check, description, count, severity }, at) => (
          <Row key={check} first={at === 0}>
            <Body style={{ flex: 1 }}>{said(description)}</Body>
            <Body strong style={{ color: severity === 'error' ? t.danger : t.warning }}>
              {count}
            </Body>
          </Row>
        ))}
      </Card>
    </ScreenState>
  )
}
