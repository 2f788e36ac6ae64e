"""Symbols for buttons and numbers, 128 x 128 pixels with a transparent background."""
from frames import round_button
from pen import (BLUE, BROWN, CREAM, DARK, DARK_RED, GOLD, GREEN, GREY, ORANGE, RED, SKIN, VIOLET, WHITE, Letters, Picture, around, box,
                 capsule, circle, ellipse, path, polygon, sector, star)

TITAN = Letters()
HEART = "M64,108 C20,76 12,56 16,40 C20,20 48,14 64,38 C80,14 108,20 112,40 C116,56 108,76 64,108 Z"


# --- white symbols for round buttons ---

def symbol(name, *shapes):
    return Picture(f"UI/ic_{name}").body(*((shape, WHITE) for shape in shapes), outline=5.5)


def runner(x=0.0, y=0.0, size=1.0):
    """A man who runs to the right."""
    def limb(width, *points):
        return capsule([(x + a * size, y + b * size) for a, b in points], width * size)
    return [limb(13, (58, 70), (42, 88), (18, 86)), limb(11, (70, 42), (52, 48), (38, 62)), limb(21, (60, 68), (69, 46)),
            limb(13.5, (60, 70), (84, 78), (80, 104)), limb(11, (70, 42), (84, 58), (102, 50)), circle(x + 80 * size, y + 24 * size, 13 * size)]


def symbols():
    yield symbol("pause", box(34, 28, 23, 72, 9), box(71, 28, 23, 72, 9))

    teeth = []
    for k in range(8):
        teeth += [around(64, 64, r, k * 45 + a) for r, a in ((35, -17), (48, -10), (48, 10), (35, 17))]
    yield symbol("settings", polygon(teeth), circle(64, 64, 36)).flat(circle(64, 64, 15), BROWN)

    yield symbol("mail", box(17, 32, 94, 66, 11)).line(path("M26,42 L64,72 L102,42"), width=7)

    p = Picture("UI/ic_friends")
    p.body((circle(88, 44, 14), GREY), (path("M62,98 Q62,64 88,64 Q114,64 114,98 Z"), GREY), outline=5)
    yield p.body((circle(50, 42, 19), WHITE), (path("M14,102 Q14,66 50,66 Q86,66 86,102 Z"), WHITE), outline=5.5)

    yield symbol("share", capsule([(92, 32), (36, 64), (92, 96)], 10), circle(92, 32, 16), circle(34, 64, 16), circle(92, 96, 16))

    yield symbol("trophy", sector(40, 44, 9, 19, 180, 360), sector(88, 44, 9, 19, 0, 180), box(57, 72, 14, 26),
                 path("M36,20 H92 V46 Q92,78 64,80 Q36,78 36,46 Z"), box(38, 92, 52, 15, 5)).flat(star(64, 46, 17, 8, soft=2), BROWN)

    p = symbol("podium", box(12, 60, 34, 46, 4), box(47, 34, 34, 72, 4), box(82, 74, 34, 32, 4))
    for mark, x, baseline in (("2", 29, 96), ("1", 64, 78), ("3", 99, 101)):
        p.flat(TITAN.line(mark, x, baseline, 30), BROWN)
    yield p

    p = symbol("games", path("M36,36 H92 Q112,36 116,74 Q120,104 104,104 Q94,104 84,86 H44 Q34,104 24,104 Q8,104 12,74 Q16,36 36,36 Z"))
    yield p.flat(box(28, 56, 26, 8, 2), BROWN).flat(box(37, 47, 8, 26, 2), BROWN).flat(circle(82, 66, 6), BROWN).flat(circle(96, 54, 6), BROWN)

    yield symbol("video", box(14, 28, 100, 72, 16)).flat(path("M52,44 Q52,40 56,42 L84,61 Q87,64 84,67 L56,86 Q52,88 52,84 Z"), BROWN)

    yield symbol("shop", sector(64, 44, 15, 25, -90, 90), path("M24,44 H104 L111,100 Q111,107 104,107 H24 Q17,107 17,100 Z")) \
        .line(path("M44,60 Q64,88 84,60"), width=7)
    yield symbol("menu", box(22, 26, 84, 19, 9), box(22, 55, 84, 19, 9), box(22, 84, 84, 19, 9))
    yield symbol("home", box(84, 24, 13, 30, 2), path("M64,18 L114,62 Q116,68 110,68 H100 V100 Q100,106 94,106 H34 Q28,106 28,100 V68 H18 Q12,68 14,62 Z")) \
        .flat(path("M54,106 V82 Q54,74 64,74 Q74,74 74,82 V106 Z"), BROWN)
    yield symbol("back", path("M16,64 L58,24 Q64,19 64,28 V46 H104 Q111,46 111,53 V75 Q111,82 104,82 H64 V100 Q64,109 58,104 Z"))
    yield symbol("offer", path("M64,12 L112,42 V100 Q112,108 104,108 H24 Q16,108 16,100 V42 Z")) \
        .flat(circle(64, 30, 6.5), BROWN).flat(TITAN.line("%", 64, 95, 58), BROWN)
    yield symbol("retry", sector(64, 66, 25, 42, 50, 322), polygon([around(64, 66, r, a) for r, a in ((9, 318), (58, 318), (33, 375))]))
    yield symbol("next", path("M30,30 Q30,18 41,24 L79,57 Q86,64 79,71 L41,104 Q30,110 30,98 Z"), box(88, 24, 15, 80, 7))
    yield symbol("missions", polygon([(14, 34), (46, 22), (80, 34), (114, 22), (114, 94), (80, 106), (46, 94), (14, 106)])) \
        .line(path("M46,26 V90 M80,38 V102"), width=4, opacity=0.45).line(path("M26,84 Q38,60 54,70 T78,58"), width=6) \
        .line(path("M86,40 L104,58 M104,40 L86,58"), RED, 8)
    yield symbol("chase", *runner())

    p = symbol("race", capsule([(26, 20), (26, 108)], 11), path("M30,22 Q52,12 72,22 T112,22 V72 Q92,82 72,72 T30,72 Z"))
    for column in range(4):
        for row in range(3):
            if (column + row) % 2 == 0:
                lift = (-3, -3, 2, 3)[column]
                p.flat(box(33 + column * 19.5, 23 + row * 16 + lift, 19.5, 16), BROWN)
    yield p

    yield symbol("edit", polygon([(24, 104), (31, 76), (82, 25), (103, 46), (52, 97)])).line(path("M72,36 L92,56 M31,76 L52,97"), width=5)
    yield symbol("remove", circle(48, 40, 19), path("M12,102 Q12,64 48,64 Q84,64 84,102 Z"), box(78, 42, 40, 14, 5))

    bubble = path("M64,16 Q114,16 114,58 Q114,100 64,100 Q54,100 46,98 L20,112 L28,88 Q14,76 14,58 Q14,16 64,16 Z")
    yield symbol("chat", bubble).line(path("M46,42 Q40,50 50,64 Q62,78 76,78 L84,70 L72,62 L66,66 Q58,62 56,54 L60,48 L52,38 Z"), width=5)
    yield symbol("sms", bubble).flat(circle(42, 58, 8), BROWN).flat(circle(64, 58, 8), BROWN).flat(circle(86, 58, 8), BROWN)

    p = symbol("calendar", box(18, 26, 92, 80, 12), box(36, 14, 12, 24, 6), box(80, 14, 12, 24, 6))
    yield p.flat(box(18, 44, 92, 7), BROWN).flat(star(64, 79, 22, 10.5, soft=3), BROWN)


# --- things in colour ---

def star_picture(name, colour, size=128):
    p = Picture(name, size, size)
    c, k = size / 2, size / 128
    p.body((star(c, c + 2 * k, 50 * k, 25 * k, soft=9 * k), colour), outline=7 * k)
    p.flat(star(c, c + 2 * k, 36 * k, 18 * k, soft=6 * k), "#FFFFFF", 0.25)
    return p.shine(c - 15 * k, c - 10 * k, 9 * k, 4.5 * k, -50, 0.85)


def face(p, x, y, size, mood):
    """Eyes and mouth; mood runs from -2 (crying) to 2 (beaming)."""
    eye, gap = 5.5 * size, 14 * size
    for side in (-1, 1):
        if mood == 2:
            p.line(path(f"M{x + side * gap - eye},{y} Q{x + side * gap},{y - 10 * size} {x + side * gap + eye},{y}"), width=5 * size)
        else:
            p.flat(ellipse(x + side * gap, y - 2 * size, eye * 0.85, eye * 1.25), BROWN)
    low = y + 16 * size
    if mood == 2:
        p.flat(path(f"M{x - 16 * size},{low - 4 * size} H{x + 16 * size} Q{x + 14 * size},{low + 16 * size} {x},{low + 16 * size} "
                    f"Q{x - 14 * size},{low + 16 * size} {x - 16 * size},{low - 4 * size} Z"), BROWN)
        p.flat(ellipse(x, low + 10 * size, 8 * size, 4.5 * size), "#FF7A6B")
    else:
        bend = {-2: -14, -1: -10, 0: 0, 1: 12}[mood] * size
        p.line(path(f"M{x - 12 * size},{low - bend / 3} Q{x},{low + bend} {x + 12 * size},{low - bend / 3}"), width=5 * size)
    if mood == -2:
        for side in (-1, 1):
            p.flat(path(f"M{x + side * gap},{y + 6 * size} q{-6 * size},{13 * size} 0,{15 * size} q{6 * size},{-2 * size} 0,{-15 * size} Z"), BLUE)
    return p


def smiley(name, colour, mood):
    p = Picture(name)
    p.body((circle(64, 62, 48), colour), outline=7).shine(36, 36, 11, 6)
    return face(p, 64, 56, 1.35, mood)


def gift(name, colour, bow, outline=6.0):
    p = Picture(name)
    p.body((path("M64,36 C40,2 14,16 26,34 Q34,44 64,36 Z"), bow), (path("M64,36 C88,2 114,16 102,34 Q94,44 64,36 Z"), bow), outline=outline, inner=outline / 2)
    p.body((box(22, 56, 84, 54, 8), colour), (box(14, 36, 100, 26, 8), colour), outline=outline)
    p.flat(box(22, 62, 84, 7), "#000000", 0.18)
    p.flat(box(54, 36, 20, 74), bow)
    return p.shine(26, 45, 7, 4, -20)


def gifts():
    """All gifts of the daily challenges."""
    p = Picture("UI/gifts", 480, 270)
    for colour, bow, x, y, size in ((GREEN, ORANGE, -8, 56, 1.8), (VIOLET, GOLD, 258, 56, 1.8), (RED, GOLD, 93, -6, 2.3)):
        other = gift("", colour, bow, 3.5)
        p.definitions += [definition for definition in other.definitions if definition not in p.definitions]
        p.add(f'<g transform="translate({x} {y}) scale({size})">{"".join(other.parts)}</g>')
    return p


def coin(p, x, y, size=1.0):
    p.body((circle(x, y, 36 * size), GOLD), outline=5.5 * size)
    p.line(circle(x, y, 26 * size), DARK[GOLD], 4 * size, 0.7)
    p.flat(star(x, y, 17 * size, 8.5 * size, soft=3 * size), "#FFF6C0")
    return p.shine(x - 17 * size, y - 20 * size, 8 * size, 4 * size)


def heart(p, x=64.0, y=62.0, size=1.0, colour=RED):
    turn = f"translate({x - 64 * size} {y - 62 * size}) scale({size})"
    p.body((path(HEART), colour), outline=7, turn=turn)
    return p.shine(x - 27 * size, y - 24 * size, 11 * size, 6 * size)


WHEEL_COLOURS = [RED, GOLD, BLUE, ORANGE, GREEN, VIOLET]


def wheel(p, x=64.0, y=62.0, size=1.0):
    p.body((circle(x, y, 48 * size), "#A9500C"), outline=6 * size)
    for k in range(6):
        p.flat(sector(x, y, 0.1, 41 * size, k * 60, k * 60 + 60), WHEEL_COLOURS[k])
    for k in range(12):
        p.flat(circle(*around(x, y, 45 * size, k * 30), 2.6 * size), "#FFF3C4")
    p.body((circle(x, y, 11 * size), GOLD), outline=4 * size, shadow=False)
    return p.shine(x - 23 * size, y - 26 * size, 10 * size, 5 * size, opacity=0.6)


def plus(p, x, y, size=1.0):
    return p.body((box(x - 6 * size, y - 18 * size, 12 * size, 36 * size, 4 * size), GREEN),
                  (box(x - 18 * size, y - 6 * size, 36 * size, 12 * size, 4 * size), GREEN), outline=5 * size, shadow=False)


def head(p, x=64.0, colour=GREY):
    return p.body((circle(x, 42, 23), colour), (path(f"M{x - 42},108 Q{x - 42},68 {x},68 Q{x + 42},68 {x + 42},108 Z"), colour), outline=6)


def hand(name):
    """A white glove whose fingertip lies at (44, 18)."""
    p = Picture(name)
    p.body((path("M34,26 Q34,14 44,14 Q54,14 54,26 V56 Q56,50 64,51 Q71,52 72,58 Q75,54 82,55 Q89,57 89,64 Q93,60 99,63 Q105,66 105,74 V92 "
                 "Q105,116 78,116 H66 Q54,116 46,104 L20,76 Q14,68 20,62 Q26,57 34,66 Z"), WHITE), outline=6.5)
    p.line(path("M54,56 V74 M72,60 V74 M89,66 V76"), width=4.5)
    return p.shine(41, 25, 5, 3, -70, 0.9)


def hand_ring():
    """The ring that spreads from the fingertip when the hand taps."""
    return Picture("UI/hand_ring").line(circle(64, 64, 50), BROWN, 15, 0.55).line(circle(64, 64, 50), "#FFFFFF", 8)


SHIRT, TROUSERS, FAR_LEG, SHOE, HAIR = RED, ("#4C6FB0", "#2D4780"), "#253A68", "#FFFFFF", "#4A2410"


def barrier(p, x, y, width, legs):
    p.body(*((box(at, y, 7, legs, 2), "#8D96A3") for at in (x + 8, x + width - 15)), outline=4) if legs else None
    p.body((box(x, y, width, 17, 4), "#FFFFFF"), outline=5)
    for k in range(int(width // 22)):
        p.flat(polygon([(x + 5 + k * 22, y), (x + 16 + k * 22, y), (x + 10 + k * 22, y + 17), (x - 1 + k * 22 if k else x, y + 17)]), RED)
    return p


def jump():
    p = Picture("Images/UI/jump")
    barrier(p, 24, 88, 80, 24)
    p.body((capsule([(70, 36), (50, 34), (40, 48)], 10), DARK[RED]), (capsule([(56, 60), (36, 74), (16, 64)], 13), FAR_LEG), outline=4.5)
    p.body((capsule([(56, 58), (82, 56), (94, 74)], 14), TROUSERS), (capsule([(56, 56), (68, 38)], 22), SHIRT), outline=5)
    p.body((ellipse(100, 78, 9, 5.5, 20), SHOE), (ellipse(13, 60, 5.5, 9, -15), SHOE), outline=3.5, shadow=False)
    p.body((capsule([(71, 37), (88, 42), (100, 28)], 10), SHIRT), (circle(101, 25, 6), SKIN), outline=4, shadow=False)
    p.body((circle(78, 18, 12.5), SKIN), outline=5, shadow=False)
    return p.flat(path("M65,20 A13,13 0 0 1 88,10 Q82,14 74,14 Q74,22 68,26 Z"), HAIR)


def slide():
    p = Picture("Images/UI/slide")
    p.body((box(108, 18, 8, 92, 2), "#8D96A3"), (box(12, 18, 8, 92, 2), "#8D96A3"), outline=4)
    barrier(p, 6, 18, 116, 0)
    p.line(path("M8,116 H24 M32,120 H56"), "#FFFFFF", 5, 0.8)
    p.body((capsule([(58, 98), (80, 78), (92, 98)], 13), FAR_LEG), (capsule([(40, 76), (22, 90), (18, 106)], 10), DARK[RED]), outline=4.5)
    p.body((capsule([(56, 100), (84, 101), (106, 103)], 14), TROUSERS), (capsule([(56, 96), (42, 76)], 22), SHIRT), outline=5)
    p.body((ellipse(112, 98, 5.5, 9, 12), SHOE), outline=3.5, shadow=False)
    p.body((capsule([(45, 76), (62, 80), (74, 68)], 10), SHIRT), (circle(75, 66, 6), SKIN), outline=4, shadow=False)
    p.body((circle(38, 56, 12.5), SKIN), outline=5, shadow=False)
    return p.flat(path("M25,58 A13,13 0 0 1 48,48 Q42,52 34,52 Q34,60 28,64 Z"), HAIR)


def word_find():
    p = Picture("UI/word_find")
    for letter, x, y, turn, colour in (("A", 32, 46, -12, RED), ("C", 96, 46, 12, GREEN), ("B", 64, 78, 2, BLUE)):
        rotate = f"rotate({turn} {x} {y})"
        p.body((box(x - 24, y - 24, 48, 50, 9, rotate), CREAM), outline=5)
        p.add(f'<g transform="{rotate}">' + TITAN.line(letter, x, y + 16, 46).replace("/>", f' fill="{p.paint(colour)}"/>') + "</g>")
    return p


def seal():
    p = Picture("UI/seal")
    p.body((star(64, 62, 52, 45, 14, soft=9), RED), outline=6)
    p.line(circle(64, 62, 34), DARK[RED], 5, 0.6)
    p.flat(star(64, 63.5, 25, 12, soft=4), DARK[RED], 0.9).flat(star(64, 61, 25, 12, soft=4), "#FF9C86")
    return p.shine(36, 34, 9, 5)


def send_coin():
    """An open hand that offers a coin."""
    p = Picture("UI/send_coin")
    coin(p, 66, 40, 0.82)
    return p.body((path("M8,82 H26 Q40,74 56,80 H76 Q86,82 82,92 L104,76 Q114,72 118,82 L92,108 Q86,114 76,114 H26 H8 Z"), SKIN), outline=6) \
        .line(path("M82,92 Q78,97 58,96"), width=4.5)


def spinner():
    p = Picture("UI/spinner")
    for k in range(10):
        x, y = around(64, 64, 43, k * 36)
        p.flat(circle(x, y, 7 + k * 0.75), BROWN, 0.25 + k * 0.075).flat(circle(x, y, 4 + k * 0.75), "#FFFFFF", 0.25 + k * 0.075)
    return p


def lock():
    p = Picture("UI/lock")
    p.line(path("M40,60 V44 Q40,18 64,18 Q88,18 88,44 V60"), BROWN, 26).line(path("M40,60 V44 Q40,18 64,18 Q88,18 88,44 V60"), ("#E6EAF0", "#A3ADBA"), 12)
    p.body((box(24, 54, 80, 58, 13), GOLD), outline=7).flat(circle(64, 78, 9), BROWN).flat(box(60, 80, 8, 18, 3), BROWN)
    return p.shine(39, 66, 9, 4.5, -20)


def close():
    p, _ = round_button("UI/close", RED)
    cross = [capsule([(56, 47), (104, 95)], 15), capsule([(104, 47), (56, 95)], 15)]
    return p.body(*((shape, WHITE) for shape in cross), outline=5, shadow=False)


def arrow(p, x=64.0, y=62.0, size=1.0, colour=ORANGE):
    return p.body((path("M14,62 L58,20 Q64,16 64,25 V44 H106 Q112,44 112,50 V74 Q112,80 106,80 H64 V99 Q64,108 58,104 Z"), colour), outline=7,
                  turn=f"translate({x - 64 * size} {y - 62 * size}) scale({size})")


def button_with(name, draw):
    """A whole round button including its symbol, for pictures that the code replaces as a whole."""
    p, _ = round_button(name, ORANGE)
    return draw(p)


def house(p):
    return p.body((path("M80,32 L118,66 H108 V96 Q108,100 104,100 H56 Q52,100 52,96 V66 H42 Z"), WHITE), outline=5, shadow=False) \
        .flat(path("M73,100 V82 Q73,76 80,76 Q87,76 87,82 V100 Z"), BROWN)


def offer_tag():
    """The sale tag of the home screen. The remaining time is displayed in its lower third."""
    p = Picture("UI/offer_tag", 216, 224)
    p.body((path("M108,16 L196,66 V190 Q196,204 182,204 H34 Q20,204 20,190 V66 Z"), RED), outline=8)
    p.flat(path("M20,144 H196 V190 Q196,204 182,204 H34 Q20,204 20,190 Z"), DARK[RED])
    p.flat(circle(108, 44, 11), BROWN).shine(54, 66, 15, 6, -30)
    return p.body((TITAN.line("%", 108, 134, 88), WHITE), outline=7, shadow=False)


def watch_video():
    return heart(Picture("UI/watch_video")).body((path("M52,42 Q52,36 58,39 L84,56 Q89,60 84,64 L58,81 Q52,84 52,78 Z"), WHITE), outline=4.5, shadow=False)


def pointer():
    """The pointer above the wheel, which points down at its rim."""
    p = Picture("UI/wheel_pointer")
    p.body((path("M64,116 L30,52 Q20,14 64,12 Q108,14 98,52 Z"), RED), outline=7)
    return p.body((circle(64, 44, 14), GOLD), outline=4, shadow=False).shine(42, 30, 8, 4)


def rain(name, drop):
    p = Picture(name, 64, 128 if drop else 256)
    if drop:
        return p.flat(path("M32,8 Q58,56 56,86 A24,24 0 0 1 8,86 Q6,56 32,8 Z"), ("#EAF6FF", "#9CC7E6"), 0.55).shine(22, 78, 10, 4, -75, 0.9)
    return p.flat(path("M32,0 Q36,128 37,236 Q32,256 27,236 Q28,128 32,0 Z"), ("#FFFFFF", "#CFE6F7"), 0.6)


def pictures():
    made = [*symbols(), star_picture("UI/star", GOLD, 192), star_picture("UI/star_grey", ("#C9CCD3", "#8D939E"), 192), close(), lock(),
            Picture("UI/tick").body((capsule([(26, 66), (52, 92), (104, 32)], 23), GREEN), outline=7),
            Picture("UI/cross_caught").body((path("M18,24 Q64,52 112,106 L100,116 Q58,66 10,38 Z"), RED), (path("M108,18 Q60,52 28,116 L14,106 Q46,48 96,10 Z"), RED), outline=6),
            arrow(Picture("UI/arrow_left")), spinner(), smiley("UI/smiley", GREEN, 1), smiley("UI/smiley_red", DARK_RED, -1), seal(),
            gift("UI/gift_red", RED, GOLD), gift("UI/gift_green", GREEN, ORANGE), gift("UI/gift_violet", VIOLET, GOLD), gifts(),
            coin(coin(coin(Picture("UI/claim_coin"), 40, 78, 0.78), 88, 78, 0.78), 64, 42, 0.85), heart(Picture("UI/claim_life")),
            wheel(Picture("UI/claim_spin")), wheel(Picture("UI/wheel", 192, 192), 96, 93, 1.6), pointer(),
            plus(head(Picture("UI/add_friend"), 54), 98, 88), gift("UI/claim_gift", BLUE, RED), send_coin(),
            button_with("UI/btn_home", house), button_with("UI/btn_back", lambda p: arrow(p, 76, 70, 0.72, WHITE)),
            plus(Picture("UI/plus"), 64, 62, 2.2), offer_tag(), watch_video(), word_find(),
            hand("Images/UI/hand_Tap"), hand_ring(), jump(), slide(), rain("UI/rain_streak", False),
            rain("UI/rain_drop", True), head(Picture("New_UI/default_fb")), star_picture("mapImages/star", GOLD), star_picture("mapImages/bg_star", GREY)]
    for number, mood in enumerate((-2, -1, 0, 1, 2), 1):
        made.append(face(star_picture(f"UI/rate_{number}", GOLD), 64, 60, 0.9, mood))
    multiplier = Picture("Images/UI/ScoreMultiplier").body((star(64, 66, 60, 32, soft=9), ORANGE), outline=6).shine(46, 50, 9, 4.5, -50)
    made.append(multiplier.body((TITAN.line("×2", 64, 88, 58), WHITE), outline=5, shadow=False))
    yield from ((picture, None) for picture in made)
