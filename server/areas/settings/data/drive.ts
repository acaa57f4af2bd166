/*
 * Backs a shop up to Google Drive and brings files back from there. Connecting takes two stages: a
 * signed-in owner gets a link that carries a ticket, and the page behind it asks for consent and
 * connects. The pages have no signed-in user to go by, so askedBy works out the shop and the
 * address from the ticket.
 */
import {
  backUpDaily,
  backUpToDrive,
  connectDrive,
  disconnectDrive,
  driveFiles,
  importDriveFile,
  toldDrive,
} from '#server/core/backups/drive'
import { businessOf } from '#server/core/business/business'
import { customerPage } from '#server/core/parties/customerPage'
import { originOf } from '#server/core/documents/originOf'
import { endTicket, issueTicket, ticketHolder } from '#server/core/signIn/tickets'
import { emailVerified, userWithId } from '#server/core/signIn/users'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { area, type House } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

const CONSENT_MINUTES = 30

interface Asked {
  shop: Shop
  email: string
}

/** Whoever holds the link speaks for the owner who asked for it, and for nobody else's Drive. */
function askedBy(house: House, token: string): Asked | null {
  // The ticket holds what the connect route put in, shop id and user id with a space between.
  // Without a holder both stay undefined and the answer is null.
  const [shopId, userId] = ticketHolder(house.db, 'drive', token)?.split(' ') ?? []
  // Read from the account now, not from the ticket, so a change of address since the link was made
  // counts.
  const email = userId && userWithId(house.db, userId).email
  return shopId && email ? { shop: house.shop(shopId), email } : null
}

const page = (body: string): Response => customerPage('Google Drive', body)
const ENDED = '<h1>This page has expired.</h1><p>Go back to the app and connect again.</p>'

export const answers = area({
  everyMinute: backUpDaily,

  answers: {
    'GET /drive-backup': only(['owner', 'admin'], ({ shop }) => toldDrive(shop)),
    'POST /drive-backup/connect': only(['owner'], (call) => {
      const { shop, user } = call
      const account = userWithId(shop.db, user.id)
      // This address later decides whose Drive is connected, so it has to be verified before a
      // link exists.
      if (!emailVerified(shop.db, account)) {
        refuse(409, 'EMAIL_NOT_VERIFIED', 'Verify the e-mail address of your account first.')
      }
      const token = issueTicket(shop.db, 'drive', `${shop.id} ${user.id}`, CONSENT_MINUTES)
      return { url: `${originOf(call)}/google-drive/${token}` }
    }),
    'POST /drive-backup/backup-now': only(['owner', 'admin'], ({ shop }) => backUpToDrive(shop)),
    'GET /drive-backup/files': only(['owner', 'admin'], ({ shop, user }) => ({
      files: driveFiles(shop, user.id),
    })),
    'POST /drive-backup/files/{id}/import': only(['owner'], ({ shop, user, params }) =>
      importDriveFile(shop, user.id, params.id),
    ),
    'DELETE /drive-backup': only(['owner'], ({ shop }) => disconnectDrive(shop)),
  },

  deeds: {
    'changed the backup settings': ['POST /drive-backup/connect', 'DELETE /drive-backup'],
    'took a backup': ['POST /drive-backup/backup-now'],
    'brought in a backup': ['POST /drive-backup/files/{id}/import'],
  },

  pages: {
    'GET /google-drive/{token}': ({ house, params }) => {
      const asked = askedBy(house, params.token)
      if (!asked) return page(ENDED)
      const { tradeName, legalName } = businessOf(asked.shop)
      // The form names no action, so it posts to the page's own address and takes the token along.
      // Showing the page leaves the ticket as it is. Names are escaped because they go into HTML.
      return page(`<h1>Google Drive of ${escapeHtml(asked.email)}</h1>
<p>${escapeHtml(tradeName ?? legalName)} wants to keep its daily backups there.</p>
<form method="post" enctype="multipart/form-data"><button>Allow</button></form>`)
    },
    'POST /google-drive/{token}': ({ house, params }) => {
      // Looked up afresh, as the ticket may have run out while the page stood open.
      const asked = askedBy(house, params.token)
      if (!asked) return page(ENDED)
      connectDrive(asked.shop, asked.email)
      // Comes after connecting: if connectDrive throws, the ticket is not ended here.
      endTicket(house.db, params.token)
      return page('<h1>Google Drive is connected.</h1><p>You can go back to the app.</p>')
    },
  },
})
