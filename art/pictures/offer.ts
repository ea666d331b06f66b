import { circle, faded, fill } from '../drawing'
import { picture, type Picture } from '../picture'

export const offer: Record<string, Picture> = {
  /** The background of the hand in `OfferHandAnimation`. */
  OfferRipple: picture(
    375,
    375,
    ...[186, 142, 98].map(radius => faded(0.4, fill('white', circle(187.5, 187.5, radius)))),
  ),
}
