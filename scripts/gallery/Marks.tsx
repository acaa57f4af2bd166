/*
 * Puts the drawn parts of the kits on one page: the brand, the tile drawing, the pictures at two
 * widths, the icons with their names, the status pills and the large hero. The pictures are read
 * from their own table, so a new one appears without a change here, while an icon has to be added
 * to the list in this code.
 */
import { Text, View } from 'react-native'
import type { StatusBadge } from '#/billing/paymentState'
import { AccountIcon } from '#/ui/icons/AccountIcon'
import { BackArrow } from '#/ui/icons/BackArrow'
import { Brand } from '#/ui/icons/Brand'
import { Building } from '#/ui/icons/Building'
import { Check } from '#/ui/icons/Check'
import { Chevron } from '#/ui/icons/Chevron'
import { Eye } from '#/ui/icons/Eye'
import { Globe } from '#/ui/icons/Globe'
import { GoogleIcon } from '#/ui/icons/GoogleIcon'
import { HalfMoon } from '#/ui/icons/HalfMoon'
import { HomeIcon } from '#/ui/icons/HomeIcon'
import { InvoicesIcon } from '#/ui/icons/InvoicesIcon'
import { ItemsIcon } from '#/ui/icons/ItemsIcon'
import { Lock } from '#/ui/icons/Lock'
import { Mail } from '#/ui/icons/Mail'
import { MenuIcon } from '#/ui/icons/MenuIcon'
import { Mic } from '#/ui/icons/Mic'
import { Moon } from '#/ui/icons/Moon'
import { Phone } from '#/ui/icons/Phone'
import { Plus } from '#/ui/icons/Plus'
import { ReportsIcon } from '#/ui/icons/ReportsIcon'
import { Sun } from '#/ui/icons/Sun'
import { TileDrawing } from '#/ui/icons/TileDrawing'
import { User } from '#/ui/icons/User'
import { Card } from '#/ui/page/Card'
import { Page } from '#/ui/page/Page'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { StatusPill } from '#/ui/signin/StatusPill'
import { EmptySpot } from '#/ui/surfaces/EmptySpot'
import { type PictureName, PICTURES } from '#/ui/surfaces/pictures'
import { SoftObjectsHero } from '#/ui/surfaces/SoftObjectsHero'
import { fonts, useTheme } from '#/ui/theme/theme'

/**
 * The key is both the React key and the caption under the icon, so these shorthand names are what
 * the page prints. Each component here has to do with the colour `c` alone, since the loop passes
 * nothing else. GoogleIcon is drawn without a colour, so it stands after the loop and not in this
 * list.
 */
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

/**
 * The tone serves as the React key of the pill, so a badge added here needs a tone that is not in
 * the list yet. The labels are finished texts with their amounts already formatted.
 */
const badges: StatusBadge[] = [
  { label: 'Paid', tone: 'success' },
  { label: 'Part paid · ₹1,200 left', tone: 'warning' },
  { label: 'Overdue · ₹4,000', tone: 'danger' },
  { label: 'Offline · waiting to sync', tone: 'neutral' },
]

/**
 * The icons are enlarged by a transform, which changes the drawing but not the layout, so the
 * margin of 8 has to leave room for the growth. An icon 20 wide is drawn 32 wide, 6 more on each
 * side. The first StatusPill gets no badge, to show what it draws by itself.
 */
export function Marks() {
  const t = useTheme()
  return (
    <Page title="Marks" sub="Logo, icons, pictures" right={<ThemeStatusButton />}>
      <Card>
        <Brand t={t} />
        <View style={{ flexDirection: 'row', gap: 16, marginTop: 16, alignItems: 'center' }}>
          <TileDrawing size={120} />
        </View>
      </Card>
      <Card style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
        {(Object.keys(PICTURES) as PictureName[]).map((name) => (
          <View key={name} style={{ width: 120, alignItems: 'center' }}>
            <EmptySpot of={name} />
            <EmptySpot of={name} width={44} />
          </View>
        ))}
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
