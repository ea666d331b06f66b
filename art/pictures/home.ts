import { circle, faded, fill, line, place, type Part } from '../drawing'
import { coverPicture, picture, stretchPicture, type Picture } from '../picture'
import { armInFront, armBehind, cloud, megaphone, approvedScreen, phone } from '../shapes/things'
import { logo } from '../shapes/logo'
import { hills, towers } from '../shapes/town'

const at = (x: number, y: number, scale: number, ...parts: Part[]) => place({ at: [x, y], scale }, ...parts)

/**
 * A town above the white panel of the home screen. The panel begins 90 below the top. `towns` are the left edges of the
 * repeated drawing.
 */
const foreground = (width: number, ...towns: number[]) =>
  picture(
    width,
    435,
    towns.map(x => at(x, -18, 1, hills, towers())),
    fill('white', `M0 118a28 28 0 0 1 28-28h${width - 56}a28 28 0 0 1 28 28v317H0z`),
  )

export const home: Record<string, Picture> = {
  Logo: picture(42, 42, fill('primary', circle(21, 21, 21)), logo('white', 'primary_200')),
  LogoLoggedOut: picture(
    42,
    42,
    fill('white', circle(21, 21, 20)),
    line('primary', 2, circle(21, 21, 20)),
    logo('primary', 'primary_700'),
  ),

  HomeRising: coverPicture(
    390,
    844,
    faded(
      0.55,
      line('white', 4, 'M44 120v90M330 60v130M120 330v60M356 400v110M70 560v130M268 640v70M190 760v50M310 250v40'),
    ),
  ),
  HomeClouds: picture(
    470,
    240,
    at(24, 20, 0.92, cloud),
    at(300, 76, 1.08, cloud),
    faded(0.8, at(150, 150, 0.6, cloud), at(400, 0, 0.6, cloud), at(-20, 150, 0.8, cloud)),
  ),
  HomeForeground: foreground(390, 0),
  HomeForegroundTablet: foreground(984, -90, 300, 690),

  HomeRipple: picture(
    160,
    160,
    faded(0.35, fill('white', circle(80, 80, 80))),
    faded(0.5, fill('white', circle(80, 80, 59))),
  ),
  /** The sleeve ends in a cloud, so the picture needn't reach the edge of the screen. */
  HomeArm: picture(
    73,
    219,
    at(
      -17.7,
      -5,
      0.54,
      fill('primary', 'M64 214h74l14 190H50z'),
      fill('primary_600', 'M112 214h26l14 190h-34z'),
      armBehind.slice(2),
      at(58, 16, 1, phone(approvedScreen)),
      armInFront,
      at(26, 352, 1.22, cloud),
    ),
  ),

  SpecialNotice: picture(
    220,
    180,
    fill('home_bg', circle(110, 92, 84)),
    at(14, 108, 0.6, cloud),
    at(146, 22, 0.5, cloud),
    place({ at: [104, 96], pin: [60, 55], turn: -10, scale: 1.05 }, megaphone),
    line('gold', 5, 'M172 62l14-8M177 82h16M172 102l14 8'),
  ),
}

/** The background of the drawer. It is 30 wider than the menu, on the left. */
export const drawer: Record<string, Picture> = {
  DrawerGround: stretchPicture(
    330,
    812,
    fill('white', 'M36 0H330V812H36A36 36 0 0 1 0 776V36A36 36 0 0 1 36 0z'),
    fill('primary_50', 'M214 0H330V66C270 66 220 42 214 0z'),
    fill('primary_100', 'M268 0H330V36C298 36 272 24 268 0z'),
  ),
}
