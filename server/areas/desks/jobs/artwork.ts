/*
 * Keeps one artwork file for each job and hands it out through links that expire. Upload and
 * removal need an open job and keep two records in step: the file itself, and its name on the job.
 * Reading takes two requests: a member with billing rights gets an address, and the open route
 * then checks the token and the time in it before it sends the bytes.
 */
import { artworkType } from '#/desks/jobs/rules/artwork'
import { isJobOpen } from '#/desks/jobs/rules/jobSteps'
import { type Job, jobs } from '#server/core/jobs/jobs'
import { sentJob } from '#server/core/jobs/sentJob'
import { noteOnJob } from '#server/core/jobs/writeJob'
import { area } from '#server/frame/area'
import type { Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'
import { derivedToken } from '#server/frame/tokens'

interface Artwork {
  type: string
  base64: string
}

/** By the id of the job. */
const files = (shop: Shop) => shop.records<Artwork>('jobArtwork', 'File')

/**
 * Five minutes in milliseconds, 300,000, added to the server's clock when a link is made.
 */
const LINK_MS = 5 * 60_000
/**
 * The token is derived from this text, so the route that makes a link and the one that opens it
 * must build it alike. With the time inside, a changed expiry no longer fits its token.
 */
const linkName = (shopId: string, jobId: string, until: string): string =>
  `job artwork ${shopId} ${jobId} ${until}`

/**
 * Returns the saved job, or ends the request with 409 once the job is over.
 */
function openJob(shop: Shop, id: string): Saved<Job> {
  const job = jobs(shop).get(id)
  return isJobOpen(job.status) ? job : refuse(409, 'JOB_CLOSED', 'This job is over.')
}

export const answers = area({
  answers: {
    'PUT /job-orders/{id}/artwork': may('billing.write', ({ shop, params, files: sent }) => {
      const { id } = openJob(shop, params.id)
      const file = sent['file'] ?? refuse(400, 'NO_FILE', 'Choose the file first.')
      const found = artworkType(file.bytes)
      if ('problem' in found) return refuse(422, 'BAD_FILE', found.problem)
      const artwork = { type: found.type, base64: Buffer.from(file.bytes).toString('base64') }
      files(shop).put(id, artwork, artwork)
      // An empty file name becomes "artwork", because the link route takes an empty name as no
      // artwork. Longer names are cut to 120 characters.
      return sentJob(
        shop,
        noteOnJob(shop, id, { artworkName: file.name.slice(0, 120) || 'artwork' }),
      )
    }),
    'DELETE /job-orders/{id}/artwork': may('billing.write', ({ shop, params }) => {
      const { id } = openJob(shop, params.id)
      files(shop).remove(id)
      return sentJob(shop, noteOnJob(shop, id, { artworkName: null }))
    }),
    // Whoever has the address can open it, and not for long.
    'GET /job-orders/{id}/artwork': may('billing.read', ({ shop, params, tokenFor }) => {
      const { id, artworkName } = jobs(shop).get(params.id)
      if (!artworkName) refuse(404, 'NO_ARTWORK', 'This job has no artwork.')
      const until = String(shop.db.now() + LINK_MS)
      const secret = tokenFor(linkName(shop.id, id, until))
      return { url: `/api/v1/job-artwork/${shop.id}/${id}/${until}/${secret}` }
    }),
  },

  openAnswers: {
    'GET /job-artwork/{shop}/{id}/{until}/{secret}': ({ house, params }) => {
      const { shop, id, until, secret } = params
      const isTrue = derivedToken(linkName(shop, id, until), house.secret) === secret
      // A wrong token, a link past its time and a removed file all give null, and so the same
      // answer.
      const file =
        isTrue && Number(until) > house.db.now() ? files(house.shop(shop)).find(id) : null
      if (!file)
        return refuse(404, 'LINK_CLOSED', 'This link no longer opens. Open the file again.')
      // The type found at upload is sent along with nosniff, so the browser does not guess another
      // one.
      return new Response(new Uint8Array(Buffer.from(file.base64, 'base64')), {
        headers: {
          'Content-Type': file.type,
          'X-Content-Type-Options': 'nosniff',
          'Content-Disposition': 'inline',
        },
      })
    },
  },

  costs: ['printCosting'],

  deeds: {
    'attached artwork to a job': ['PUT /job-orders/{id}/artwork'],
    'removed the artwork of a job': ['DELETE /job-orders/{id}/artwork'],
  },
})
