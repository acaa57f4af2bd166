/*
 * Gathers what shapes the shop's printed documents on one page, with the layout gallery shown in
 * its place on request. Settings, logo, catalogue and the user's own signature load separately,
 * and only the settings decide whether the main form can appear. The form's state is held here,
 * above the page, so both the form and the question on leaving can use it. Whoever may not change
 * the settings gets only their own signature in place of the form.
 */
import { Activity, useState } from 'react'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { templateCatalogue } from '#/sell/issued/delivery/client'
import { ownerOf } from '#/store/ownerOf'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Body } from '#/ui/page/Body'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { isForbidden } from '#/ui/page/failures'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { getBusinessProfile, getMySignature, getPrintSettings } from '../client'
import { runsBusiness } from '../rules/roles'
import { useBusiness } from '../useBusiness'
import { TemplateGalleryScreen } from './looks/TemplateGalleryScreen'
import { NumberingSection } from './numbering/NumberingSection'
import { BillingRulesSection } from './print/BillingRulesSection'
import { OwnSignatureCard } from './print/OwnSignatureCard'
import { PrintSettingsForm } from './print/PrintSettingsForm'
import { TradePrefsCard } from './print/TradePrefsCard'
import { usePrintForm } from './print/usePrintForm'

/**
 * Resolves to null, without asking for a profile, when the session names no business, and also
 * when the profile has no logo.
 */
async function logoOfShop(): Promise<string | null> {
  const { businessId } = ownerOf(await getToken())
  return businessId ? ((await getBusinessProfile(businessId)).logoUrl ?? null) : null
}

/**
 * A failure here counts as having no catalogue, so the bank details and the other fields stay
 * usable without it. The signature below is treated the same way.
 */
const catalogueOrNone = () => templateCatalogue().catch(() => null)
const signatureOrNone = () => getMySignature().catch(() => null)

/** How the shop's documents look, and what they bear. */
export function PrintSettingsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const settings = useLoad(getPrintSettings)
  const logo = useLoad(logoOfShop)
  const catalogue = useLoad(catalogueOrNone)
  const mine = useLoad(signatureOrNone)
  const form = usePrintForm(settings)
  const business = useBusiness()
  // Allowed until the business is known; a refusal from the server while loading the settings
  // still leads to the note.
  const mayChange = !business || runsBusiness(business)
  const [isBrowsing, setBrowsing] = useState(false)
  // The numbering section has its own fields and reports here whether something is typed in them,
  // so that leaving asks about those too.
  const [hasNumbersTyped, setNumbersTyped] = useState(false)
  // There is no form before the settings arrive, and the comparison with true makes that count as
  // nothing typed.
  const isTyped = form?.isTyped === true || hasNumbersTyped
  // No question is due while the gallery is open: going back from there returns to this page,
  // where the typed text still is.
  const back = useAskedBack(isTyped && !isBrowsing, onBack)
  // The billing rules, trade preferences and numbering stand outside the choice between note and
  // form, so they are drawn for every role and do not wait for the settings to load.
  return (
    <>
      {isBrowsing && (
        <TemplateGalleryScreen
          onBack={() => {
            // The page is made visible first and the catalogue read again behind it, so the form
            // catches up with whatever the visit to the gallery changed.
            setBrowsing(false)
            void catalogue.reload()
          }}
        />
      )}
      {/* Hidden, not gone: what was typed is there again after a look at the layouts. */}
      <Activity mode={isBrowsing ? 'hidden' : 'visible'}>
        <Page
          title={tr('Invoice & print')}
          sub={tr('Look, logo and signature, bank details, what prints and bill numbers')}
          onBack={back}
          online={online}
        >
          {isForbidden(settings.error) || !mayChange ? (
            <>
              <Note>
                {tr("Your role cannot change what prints on the shop's bills. Ask the owner.")}
              </Note>
              <OwnSignatureCard mine={mine.data} online={online} reload={mine.reload} />
            </>
          ) : (
            <ScreenState
              loading={!settings.data && !settings.error}
              error={settings.data ? undefined : settings.error}
              onRetry={() => void settings.reload()}
            >
              {form && settings.data && (
                <PrintSettingsForm
                  form={form}
                  settings={settings.data}
                  catalogue={catalogue.data}
                  logoUrl={logo.data}
                  mine={mine.data}
                  online={online}
                  onBrowse={() => setBrowsing(true)}
                  reload={{ settings: settings.reload, logo: logo.reload, mine: mine.reload }}
                />
              )}
            </ScreenState>
          )}
          <BillingRulesSection online={online} />
          <TradePrefsCard online={online} />
          <Section>{tr('Pages')}</Section>
          <GuideAnchor id="printSettings.printer">
            <Body dim style={{ marginBottom: 10 }}>
              {tr('The paper: margins, and the slip printer.')}
            </Body>
            <Note>
              {tr(
                'Printers, the cash drawer, the scanner and the scale are set up under Devices & sync.',
              )}
            </Note>
          </GuideAnchor>
          <Section>{tr('Numbering')}</Section>
          <NumberingSection online={online} onTyped={setNumbersTyped} />
        </Page>
      </Activity>
    </>
  )
}
