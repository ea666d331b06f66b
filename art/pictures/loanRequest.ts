import { fill, line } from '../drawing'
import { picture, stretchPicture, type Picture } from '../picture'

/** A tag with its tip on the right. */
const tag = 'M10 0H186q5 0 7.500 4l9 14q2.500 4 0 8l-9 14q-2.500 4-7.500 4H10A10 10 0 0 1 0 34V10A10 10 0 0 1 10 0z'

export const loanRequest: Record<string, Picture> = {
  /** Marks the middle of the wheel that chooses the number of months. */
  TermPointer: picture(
    18,
    10,
    fill('primary', 'M7.400 1.200a2 2 0 0 1 3.200 0L16.500 8a1.200 1.200 0 0 1-1 2h-13a1.200 1.200 0 0 1-1-2z'),
  ),
  /** Labels for the current offer and the requested one. The first covers the edge of the second. */
  CurrentOffer: stretchPicture(206, 44, line('white', 6, tag), fill('gray_300', tag)),
  NewRequest: stretchPicture(188, 44, fill('primary_50', 'M0 0h178a10 10 0 0 1 10 10v24a10 10 0 0 1-10 10H0z')),
}
