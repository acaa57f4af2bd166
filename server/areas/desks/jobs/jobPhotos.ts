/*
 * Keeps the photos of a job in a fixed number of numbered places, whose ids are worked out from
 * the job's id. Listing looks up those places in order and skips the empty ones; adding fills the
 * first that is free.
 */
import { z } from 'zod'
import { INTAKE_PHOTOS_MAX } from '#/desks/jobs/garage/rules/damage'
import type { JobPhoto } from '#/desks/jobs/client'
import { jobs } from '#server/core/jobs/jobs'
import { pictureInput } from '#server/core/settings/printImages'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

const photos = (shop: Shop) => shop.records<Omit<JobPhoto, 'id'>>('jobPhoto', 'Photo')

/** Each photo of a job has a place of its own: nobody has to look through those of all others. */
const placesOf = (shop: Shop, jobId: string): string[] => {
  // For a job with id abc the places are 'abc 1', 'abc 2' and so on, up to the maximum.
  const { id } = jobs(shop).get(jobId)
  return Array.from({ length: INTAKE_PHOTOS_MAX }, (_, at) => `${id} ${at + 1}`)
}

export const answers = area({
  answers: {
    'GET /job-orders/{id}/photos': may('billing.read', ({ shop, params }) => ({
      items: placesOf(shop, params.id).flatMap((place) => photos(shop).find(place) ?? []),
    })),
    'POST /job-orders/{id}/photos': may('billing.write', ({ shop, params, body }) => {
      const { imageDataUrl: dataUrl, note } = body(
        z.object({ imageDataUrl: pictureInput, note: z.string().trim().max(200).nullish() }),
      )
      // With places 1 and 2 filled, 3 is taken. This comes before the check for cancelled jobs, so
      // a full one is refused as full.
      const place =
        placesOf(shop, params.id).find((one) => !photos(shop).find(one)) ??
        refuse(409, 'TOO_MANY_PHOTOS', 'At most 8 photos are kept for one job.')
      if (jobs(shop).get(params.id).status === 'CANCELLED') {
        refuse(409, 'JOB_CANCELLED', 'This job is cancelled')
      }
      // The place becomes the record's id, which is how the listing finds it again.
      const { id } = photos(shop).add({ dataUrl, note: note || null }, place)
      return { id }
    }),
  },

  deeds: { 'took a photo of a vehicle': ['POST /job-orders/{id}/photos'] },
})
