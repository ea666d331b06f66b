import { photograph } from './scenes'
import { openViewfinder } from './viewfinder'

/** Null when somebody leaves without a photo. */
export async function photographOnScreen(quality: number, isSelfie = false): Promise<File | null> {
  const scene = await openViewfinder({
    title: 'Camera',
    scenes: isSelfie ? { face: 'You' } : { letter: 'Letter', bankCard: 'Bank card', identityCard: 'Identity card' },
    shutter: ['Take photo', scene => scene],
    exits: [['Cancel', null]],
  })
  return scene && photograph(scene, quality)
}
