export type Place = { latitude: number; longitude: number }
/** A point on the drawn map. One unit is a thousandth of a degree to the north, or 111 metres. */
export type Point = { x: number; y: number }

const STEPS = 1000
/** In Hong Kong a degree to the east is shorter than a degree to the north. */
const EAST = STEPS * Math.cos((22.33 * Math.PI) / 180)

/** Converts latitude and longitude to a point on the drawn map of Hong Kong. */
export const toMapPoint = ({ latitude, longitude }: Place): Point => ({
  x: (longitude - 114) * EAST,
  y: (22.4 - latitude) * STEPS,
})

/**
 * The coastline of each area, as pairs of latitude and longitude. They are in ten-thousandths of a degree, counted from
 * 22° north and 113° east.
 */
const SHORES = {
  kowloonAndNewTerritories: `2880 12390 2905 12360 2950 12330 3010 12270 3060 12205 3095 12175 3130 12110 3155 12070 3060 12155
    3045 12140 3225 11975 3235 11950 3175 11935 3110 11925 3060 11905 3020 11890 2985 11850 2965 11800 2932 11742 2928 11690
    2960 11665 3005 11570 3060 11545 3130 11600 3205 11590 3240 11560 3265 11400 3290 11330 3350 11245 3440 11185 3510 11190
    3580 11160 3640 11180 3672 11160 3680 11050 3665 10920 3690 10780 3660 10590 3640 10400 3655 10180 3690 10000 3740 9870
    3800 9765 3860 9740 3760 9690 3690 9600 3710 9450 3740 9250 3850 9130 4030 9100 4200 9260 4360 9420 4560 9650 4690 9800
    4790 9980 4920 10200 5030 10420 5080 10700 5180 10980 5290 11130 5370 11300 5420 11500 5450 11800 5480 12080 5420 12230
    5330 12180 5290 12320 5330 12480 5420 12600 5380 12760 5200 12900 5060 12970 4960 12800 4930 12560 4880 12420 4760 12360
    4660 12180 4560 12060 4480 11850 4400 11860 4330 11960 4260 12040 4200 12120 4090 12010 4080 12060 4190 12200 4240 12290
    4320 12350 4360 12480 4280 12590 4210 12700 4290 12780 4420 12770 4520 12890 4590 13060 4680 13190 4750 13370 4700 13560
    4610 13700 4480 13790 4330 13860 4190 13900 4040 13850 3900 13820 3720 13790 3640 13680 3740 13600 3650 13480 3580 13420
    3700 13290 3850 13210 3930 13020 3900 12850 3830 12735 3740 12690 3640 12620 3560 12690 3420 12730 3380 12850 3240 12900
    3080 12940 2930 13020 2740 13060 2690 12960 2770 12890 2900 12860 3010 12790 3060 12660 3040 12560 2960 12520 2890 12480`,
  hongKongIsland: `2835 11255 2885 11330 2892 11440 2888 11530 2880 11600 2838 11640 2830 11690 2855 11735 2832 11800 2845 11850
    2880 11900 2925 11960 2940 12030 2915 12120 2885 12180 2858 12240 2818 12290 2800 12390 2740 12440 2680 12460 2640 12510
    2560 12560 2470 12490 2400 12530 2290 12560 2190 12540 2080 12600 2120 12460 2230 12400 2350 12380 2440 12250 2380 12200
    2270 12230 2180 12180 2030 12190 2110 12110 2190 12120 2120 12020 2190 11980 2330 11990 2370 11950 2420 11860 2440 11810
    2380 11740 2430 11680 2400 11590 2380 11510 2430 11490 2470 11420 2530 11340 2610 11290 2700 11240 2750 11180`,
  lantau: `3330 10300 3390 10420 3290 10500 3150 10460 3110 10350 3030 10250 2960 10190 2840 10220 2740 10150 2680 10040 2590 10120
    2480 10160 2350 10110 2210 10060 2170 9990 2290 9960 2380 9890 2370 9760 2310 9640 2280 9450 2180 9300 2110 9040 2050 8820
    1970 8510 2080 8420 2250 8520 2420 8570 2570 8610 2660 8790 2790 8990 2860 9200 2900 9400 2960 9560 3060 9720 3180 9910
    3260 10120`,
  airport: `2960 8960 3010 8900 3130 8960 3250 9230 3260 9390 3180 9420 3060 9350 2970 9320`,
  tsingYi: `3640 10990 3630 11090 3560 11150 3460 11140 3370 11120 3330 10990 3360 10860 3470 10800 3560 10860`,
  lamma: `2400 11080 2370 11170 2270 11240 2220 11330 2120 11400 1980 11460 1840 11420 1800 11330 1880 11260 1960 11280 2040 11220
    2130 11230 2200 11120 2290 11060`,
  cheungChau: `2150 10240 2130 10310 2060 10330 2020 10280 2070 10260 2090 10220`,
  pengChau: `2900 10360 2880 10430 2800 10420 2820 10360`,
  maWan: `3530 10550 3520 10620 3450 10630 3460 10560`,
  tungLung: `2570 12870 2560 12980 2470 12970 2480 12860`,
  beyondTheBorder: `4720 8950 4790 9220 4990 9480 5140 9790 5180 10130 5060 10420 5070 10700 5170 10980 5280 11130 5360 11300 5410
    11500 5440 11800 5500 12240 5560 12600 5890 13010 6020 13560 5930 14030 5480 14520 4830 14760 4760 15240 5200 15780 6900 16200
    9900 16200 9900 7300 7200 7600 6300 8250 5500 8600`,
}

const toPoints = (text: string) =>
  Array.from(text.matchAll(/(\d+)\s+(\d+)/g), ([, north, east]) =>
    toMapPoint({ latitude: 22 + Number(north) / 1e4, longitude: 113 + Number(east) / 1e4 }),
  )

const round = (value: number) => Math.round(value * 100) / 100
const toPath = (points: Point[]) => points.map(({ x, y }, i) => `${i ? 'L' : 'M'}${round(x)} ${round(y)}`).join('')

/** The SVG path of all land. */
export const LAND = Object.values(SHORES)
  .map(shore => `${toPath(toPoints(shore))}z`)
  .join('')

/** Areas with streets. The radius is in units of the drawing, and `turn` is the direction of the streets in degrees. */
const TOWNS: [latitude: number, longitude: number, radius: number, turn: number][] = [
  [22.2835, 114.158, 15, 8],
  [22.2785, 114.182, 14, -6],
  [22.2875, 114.207, 13, 24],
  [22.269, 114.237, 11, 40],
  [22.2475, 114.156, 10, 14],
  [22.3, 114.172, 14, 2],
  [22.323, 114.168, 20, 4],
  [22.3385, 114.193, 17, 18],
  [22.3155, 114.221, 16, 40],
  [22.3075, 114.259, 11, 8],
  [22.3585, 114.128, 15, 30],
  [22.371, 114.113, 14, 12],
  [22.3815, 114.19, 19, 38],
  [22.4235, 114.231, 14, 30],
  [22.4505, 114.166, 16, 10],
  [22.501, 114.128, 16, 22],
  [22.3955, 113.974, 18, 14],
  [22.4455, 114.026, 18, 8],
  [22.287, 113.942, 11, 24],
  [22.3815, 114.272, 9, 12],
]
/** The distance between two streets, in units of the drawing. */
const BLOCK = 1.5

const circle = (x: number, y: number, r: number) =>
  `M${round(x - r)} ${round(y)}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`

/** The SVG paths of each area with streets. */
export const TOWN_PATHS = TOWNS.map(([latitude, longitude, radius, turn]) => {
  const { x, y } = toMapPoint({ latitude, longitude })
  const angle = (turn * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const line = (from: Point, to: Point) =>
    toPath([from, to].map(at => ({ x: x + at.x * cos - at.y * sin, y: y + at.x * sin + at.y * cos })))

  const streets = Array.from({ length: Math.floor((2 * radius) / BLOCK) }, (_, i) => {
    const offset = (i + 0.5) * BLOCK - radius
    const half = Math.sqrt(radius ** 2 - offset ** 2)
    const along = line({ x: -half, y: offset }, { x: half, y: offset })
    // Only every second cross street is drawn, because blocks are longer than they are deep.
    return i % 2 ? along + line({ x: offset, y: -half }, { x: offset, y: half }) : along
  })
  return { ground: circle(x, y, radius), streets: streets.join('') }
})

/** The SVG path of the main roads, with tunnels and bridges. */
export const ROADS = [
  '2830 11290 2862 11440 2850 11580 2800 11700 2800 11820 2870 11960 2895 12080 2850 12200 2780 12290 2690 12400',
  '2800 11820 2960 11780 3060 11800 3200 11740 3300 11780 3420 11830 3600 11800 3800 11900 3960 11960 4180 12080 4450 11700 4780 11480 5010 11280',
  '2850 11520 3010 11640 3200 11630 3330 11480 3480 11260 3620 11220 3720 11130 3740 10900 3720 10600 3710 10200 3790 9890 3960 9760 4250 9900 4450 10220 4620 10500 4900 10900 5010 11280',
  '3200 11740 3330 11950 3370 12060 3240 12190 3120 12250 3030 12330 3060 12580',
  '2720 11830 2600 11780 2485 11660 2500 11480 2640 11320 2790 11270',
  '3480 11260 3490 11010 3490 10620 3350 10350 3200 10020 2920 9460',
]
  .map(text => toPath(toPoints(text)))
  .join('')

/** The SVG path of the hills. Each has a smaller one on both sides. The third number is the radius. */
export const HILLS = (
  [
    [22.267, 114.15, 9],
    [22.262, 114.205, 12],
    [22.353, 114.186, 8],
    [22.4105, 114.123, 26],
    [22.408, 114.25, 13],
    [22.25, 113.92, 18],
    [22.258, 113.955, 14],
    [22.402, 114.35, 22],
    [22.51, 114.24, 16],
    [22.39, 114.03, 17],
    [22.2, 114.135, 6],
  ] as const
)
  .flatMap(([latitude, longitude, r]) => {
    const { x, y } = toMapPoint({ latitude, longitude })
    return [circle(x, y, r), circle(x - 0.9 * r, y + 0.3 * r, 0.7 * r), circle(x + r, y + 0.2 * r, 0.6 * r)]
  })
  .join('')

type Name = Place & {
  names: string
  /** The scale from which the name is visible, in points per unit of the drawing. */
  from: number
}

export const NAMES: Name[] = [
  { names: 'Hong Kong Island 香港島', latitude: 22.256, longitude: 114.19, from: 0 },
  { names: 'Kowloon 九龍', latitude: 22.327, longitude: 114.18, from: 0 },
  { names: 'New Territories 新界', latitude: 22.43, longitude: 114.12, from: 0 },
  { names: 'Lantau 大嶼山', latitude: 22.245, longitude: 113.94, from: 0 },
  { names: 'Victoria Harbour 維多利亞港', latitude: 22.2895, longitude: 114.168, from: 6 },
  { names: 'Central 中環', latitude: 22.2795, longitude: 114.157, from: 12 },
  { names: 'Causeway Bay 銅鑼灣', latitude: 22.2805, longitude: 114.185, from: 12 },
  { names: 'North Point 北角', latitude: 22.2885, longitude: 114.2, from: 12 },
  { names: 'Aberdeen 香港仔', latitude: 22.2495, longitude: 114.155, from: 12 },
  { names: 'Tsim Sha Tsui 尖沙咀', latitude: 22.2995, longitude: 114.173, from: 12 },
  { names: 'Mong Kok 旺角', latitude: 22.3215, longitude: 114.17, from: 12 },
  { names: 'Kwun Tong 觀塘', latitude: 22.314, longitude: 114.2235, from: 12 },
  { names: 'Wong Tai Sin 黃大仙', latitude: 22.3395, longitude: 114.1935, from: 12 },
  { names: 'Tsuen Wan 荃灣', latitude: 22.373, longitude: 114.1145, from: 12 },
  { names: 'Sha Tin 沙田', latitude: 22.379, longitude: 114.189, from: 12 },
  { names: 'Tuen Mun 屯門', latitude: 22.394, longitude: 113.9755, from: 12 },
  { names: 'Yuen Long 元朗', latitude: 22.4465, longitude: 114.024, from: 12 },
]
