/*
 * Lists a person's shops as rows in one card and reports the id of the row pressed.
 */
import { View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import type { MyBusiness } from '../session/myBusinesses'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { businessLabel } from '../session/invitations'

interface ShopRowsProps {
  shops: readonly MyBusiness[]
  /** The one that the phone is in. */
  openId?: string | null
  disabled: boolean
  onPick: (id: string) => void
}

/** The shops of one person, to go to one of them. */
export const ShopRows = ({ shops, openId, disabled, onPick }: ShopRowsProps) => (
  <Card>
    {shops.map((shop, at) => {
      // Without an openId no row matches, so each can be pressed unless the list is disabled. The
      // open shop says "Open now" and has no press handler, since going to it would change
      // nothing.
      const isOpen = shop.id === openId
      return (
        <Row
          key={shop.id}
          first={at === 0}
          onPress={isOpen || disabled ? undefined : () => onPick(shop.id)}
        >
          <View style={{ flex: 1 }}>
            <Body strong>{businessLabel(shop)}</Body>
            {shop.role && <Body dim>{trc('role', shop.role)}</Body>}
          </View>
          <Body dim={isOpen}>{isOpen ? tr('Open now') : '›'}</Body>
        </Row>
      )
    })}
  </Card>
)
