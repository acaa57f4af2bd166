import { Text, View } from 'react-native'
import type { StatusBadge } from '../../src/billing/paymentState'
import { AccountIcon } from '../../src/ui/icons/AccountIcon'
import { BackArrow } from '../../src/ui/icons/BackArrow'
import { Brand } from '../../src/ui/icons/Brand'
import { Building } from '../../src/ui/icons/Building'
import { Check } from '../../src/ui/icons/Check'
import { Chevron } from '../../src/ui/icons/Chevron'
import { Eye } from '../../src/ui/icons/Eye'
import { Globe } from '../../src/ui/icons/Globe'
import { GoogleIcon } from '../../src/ui/icons/GoogleIcon'
import { HalfMoon } from '../../src/ui/icons/HalfMoon'
import { HomeIcon } from '../../src/ui/icons/HomeIcon'
import { InvoicesIcon } from '../../src/ui/icons/InvoicesIcon'
import { ItemsIcon } from '../../src/ui/icons/ItemsIcon'
import { Lock } from '../../src/ui/icons/Lock'
import { Mail } from '../../src/ui/icons/Mail'
import { MenuIcon } from '../../src/ui/icons/MenuIcon'
import { Mic } from '../../src/ui/icons/Mic'
import { Moon } from '../../src/ui/icons/Moon'
import { Phone } from '../../src/ui/icons/Phone'
import { Plus } from '../../src/ui/icons/Plus'
import { ReportsIcon } from '../../src/ui/icons/ReportsIcon'
import { Sun } from '../../src/ui/icons/Sun'
import { TileDrawing } from '../../src/ui/icons/TileDrawing'
import { User } from '../../src/ui/icons/User'
import { Card } from '../../src/ui/page/Card'
import { Page } from '../../src/ui/page/Page'
import { ThemeStatusButton } from '../../src/ui/page/ThemeStatusButton'
import { StatusPill } from '../../src/ui/signin/StatusPill'
import { EmptySpot } from '../../src/ui/surfaces/EmptySpot'
import { SoftObjectsHero } from '../../src/ui/surfaces/SoftObjectsHero'
import { fonts, useTheme } from '../../src/ui/theme/theme'

const icons = {
  Mail,
  Lock,
  Eye,
  User,
  Phone,
  Building,
  Check,
  Globe,
  Chevron,
  Sun,
  HalfMoon,
  Moon,
  Mic,
  HomeIcon,
  InvoicesIcon,
  ReportsIcon,
  AccountIcon,
  ItemsIcon,
  MenuIcon,
  BackArrow,
  Plus,
}

const badges: StatusBadge[] = [
  { label: 'Paid', tone: 'success' },
  { label: 'Part paid · ₹1,200 left', tone: 'warning' },
  { label: 'Overdue · ₹4,000', tone: 'danger' },
  { label: 'Offline · waiting to sync', tone: 'neutral' },
]

export function Marks() {
  const t = useTheme()
  return (
    <Page title="Marks" sub="Logo, icons, pictures" right={<ThemeStatusButton />}>
      <Card>
        <Brand t={t} />
        <View style={{ flexDirection: 'row', gap: 16, marginTop: 16, alignItems: 'center' }}>
          <TileDrawing size={120} />
          <EmptySpot />
        </View>
      </Card>
      <Card style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
        {Object.entries(icons).map(([name, Icon]) => (
          <View key={name} style={{ width: 74, alignItems: 'center', gap: 6 }}>
            <View style={{ transform: [{ scale: 1.6 }], margin: 8 }}>
              <Icon c={t.textPrimary} />
            </View>
            <Text style={{ color: t.textSecondary, fontFamily: fonts.body, fontSize: 10 }}>
              {name}
            </Text>
          </View>
        ))}
        <GoogleIcon />
      </Card>
      <Card style={{ gap: 4 }}>
        <StatusPill />
        {badges.map((badge) => (
          <StatusPill key={badge.tone} badge={badge} />
        ))}
      </Card>
      <SoftObjectsHero height={260} />
    </Page>
  )
}
