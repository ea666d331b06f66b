import { useEffect, useState } from 'react'
import { Image, type ImageStyle, type StyleProp } from 'react-native'

type HtmlPictureProps = { source: string; label?: string; style: StyleProp<ImageStyle> }

/** A picture in a text has its own size, unless the text is narrower. */
export function HtmlPicture({ source, label, style }: HtmlPictureProps) {
  const [size, setSize] = useState<ImageStyle>()
  useEffect(() => {
    Image.getSize(
      source,
      (width, height) => setSize({ width, aspectRatio: width / height }),
      () => setSize(undefined),
    )
  }, [source])
  return size ? <Image source={{ uri: source }} alt={label} style={[{ maxWidth: '100%' }, size, style]} /> : null
}
