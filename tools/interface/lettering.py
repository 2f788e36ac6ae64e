"""Lettering that is drawn as a picture: the title, SAVE ME, MORE GAMES. Also the face of the lucky wheel, and the goblin of the test scene."""
import math

from icons import coin, heart
from pen import (BLUE, BROWN, DARK, DARK_RED, GOLD, GREEN, GREY, ORANGE, RED, VIOLET, WHITE, Letters, Picture, around, box, capsule, circle,
                 ellipse, path, sector, star)

TITAN = Letters()


def title():
    """The title. The letters RAN lean forward as if they were running, and the O is a coin with a robber's mask."""
    p = Picture("UI/title_pelloran", 1000, 300)
    text, size = "PELLORAN", 176
    squeeze = 0.95
    widths = [TITAN.width(letter, size) * squeeze for letter in text]
    x, letters = 500 - sum(widths) / 2 - 6, []
    for k, (letter, width) in enumerate(zip(text, widths)):
        middle, run = x + width / 2, k >= 5
        bow = 30 * ((middle - 500) / 420) ** 2                      # the line is curved upwards in the middle
        turn = (middle - 500) / 420 * 7 + (-2.5, 2, -1.5, 2, 0, 2, -2, 2)[k]
        high = 1.26 + 0.16 * abs((middle - 500) / 420)
        letters.append((TITAN.outline(letter, x, 212 + bow, size, high, 0.16 if run else 0), f"rotate({turn:.2f} {middle:.1f} 150)", run, middle, bow))
        x += width
    shapes = [(path(d, turn), "#000") for d, turn, *_ in letters]

    def layer(colour, stroke, drop):
        p.add(f'<g transform="translate(0 {drop})" stroke-linejoin="round">'
              + "".join(shape.replace("/>", f' fill="{colour}" stroke="{colour}" stroke-width="{stroke}"/>') for shape, _ in shapes) + "</g>")

    p.shadow()
    p.add('<g filter="url(#shadow)">')
    for drop in range(0, 19, 3):
        layer("#3E1C07", 40, drop)
    p.add("</g>")
    layer("#FFF6DC", 27, 0)
    for drop in range(12, 0, -2):
        layer(BROWN, 13, drop)
    layer(BROWN, 13, 0)
    for d, turn, run, middle, bow in letters:
        colour, low = ((("#FF8A5C", "#DB1F1F"), "#8F1414") if run else (("#FFEB6B", "#FF9A12"), "#C4550A"))
        p.flat(path(d, turn), low)
        p.add(f'<g transform="translate(0 -6)">').flat(path(d, turn), colour).add("</g>")
        identity = f"cut{int(middle)}"
        p.definitions.append(f'<clipPath id="{identity}"><path d="{d}" transform="{turn}"/></clipPath>')
        p.add(f'<g transform="translate(0 -6)"><g clip-path="url(#{identity})"><ellipse cx="{middle}" cy="{60 + bow * .6}" rx="80" ry="62" fill="#fff" opacity="0.3"/></g></g>')

    masked = letters[4]
    x, y = masked[3], 150 + masked[4] * 0.5 - 6
    p.add(f'<g transform="{masked[1]}">')
    p.flat(ellipse(x, y + 2, 50, 68), ("#FFF0A0", "#FFB52B"))
    robber_mask(p, x, y)
    return p.add("</g>")


def app_icon():
    """The coin of the title, as the icon of the window."""
    p = Picture("UI/icon", 256, 256)
    p.body((box(14, 12, 228, 224, 56), DARK[RED]), outline=8)
    p.flat(box(14, 12, 228, 212, 56), RED).shine(52, 44, 20, 9, -40, 0.6)
    p.body((circle(128, 120, 78), GOLD), outline=9)
    p.line(circle(128, 120, 66), DARK[GOLD], 5, 0.5)
    robber_mask(p, 128, 112, 1.18)
    return p, None


def robber_mask(p, x, y, size=1.0):
    """A black mask with eyes that look to the side, and a grin."""
    def at(dx, dy):
        return f"{x + dx * size:.1f},{y + dy * size:.1f}"
    p.flat(path(f"M{at(-66, -22)} Q{at(0, -44)} {at(66, -22)} Q{at(70, 16)} {at(34, 18)} Q{at(12, 16)} {at(0, 2)} "
                f"Q{at(-12, 16)} {at(-34, 18)} Q{at(-70, 16)} {at(-66, -22)} Z"), "#3A1B0A")
    for side in (-29, 29):
        p.flat(ellipse(x + side * size, y - 7 * size, 17 * size, 15 * size), "#FFFFFF")
        p.flat(circle(x + (side + 7) * size, y - 5 * size, 7.5 * size), "#2A1204").flat(circle(x + (side + 9) * size, y - 8 * size, 2.5 * size), "#FFFFFF")
    return p.line(path(f"M{at(-20, 38)} Q{at(8, 54)} {at(26, 32)}"), "#8A3C06", 8 * size)


def word(name, text, width, height, size, fill, high=1.15, bounce=0.0, edge=None):
    """A line of irregular letters with a thick outline."""
    p = Picture(name, width, height)
    x, shapes = width / 2 - TITAN.width(text, size) / 2, []
    for k, letter in enumerate(text):
        if letter != " ":
            middle = x + TITAN.width(letter, size) / 2
            lift = bounce * (1 if k % 2 else -1)
            shapes.append(path(TITAN.outline(letter, x, height / 2 + size * 0.36 * high + lift, size, high), f"rotate({lift * 0.8} {middle} {height / 2})"))
        x += TITAN.width(letter, size)
    p.body(*((shape, fill) for shape in shapes), outline=size * 0.085)
    for shape in shapes:
        p.add(f'<g transform="translate(0 {size * 0.035})">').flat(shape, DARK[edge or fill]).add("</g>").flat(shape, fill)
    return p


def wheel_face():
    """The face of the 3D wheel. The pointer is at the top and the wheel turns clockwise, so the prizes are arranged anticlockwise. The borders
    are those of the prize table, shifted by 1.25 degrees, because the game does the same.

    No field is red or deep orange. On the turning wheel, it would come and go up to six times a second, and more than three red flashes a second
    can trigger seizures in people with photosensitive epilepsy."""
    p = Picture("UI/wheel_face", 1024, 1024)
    ends = [60, 90, 105, 150, 180, 255, 270, 300, 345, 359]
    prizes = ["1 life", "1000", "1 key", "500", "3 life", "250", "5 life", "2000", "2 life", "5000"]
    pink, light_orange = ("#FF9CC0", "#EC5C93"), ("#FFC866", "#FFA63C")
    colours = [pink, GOLD, VIOLET, BLUE, GREEN, light_orange, VIOLET, BLUE, GREEN, pink]
    p.flat(circle(512, 512, 510), BROWN).flat(circle(512, 512, 498), "#FFB53C").flat(circle(512, 512, 452), BROWN)
    borders = [-2.25] + [end - 1.25 for end in ends]
    for start, end, colour in zip(borders, borders[1:], colours):
        p.flat(sector(512, 512, 1, 444, -end, -start), colour)
    for border in borders[1:]:
        x, y = around(512, 512, 444, -border)
        p.line(path(f"M512,512 L{x:.1f},{y:.1f}"), BROWN, 8)
    for start, end, prize in zip(borders, borders[1:], prizes):
        amount, kind = prize.split() if " " in prize else (prize, "coin")
        room = end - start
        p.add(f'<g transform="rotate({-(start + end) / 2} 512 512)">')
        {"life": heart, "coin": coin, "key": key}[kind](p, 512, 128, 0.62 if room < 20 else 0.85 if room < 40 else 1.05)
        if room < 20 and len(amount) > 1:       # narrow sectors: the text runs from the rim to the centre
            p.add('<g transform="rotate(90 512 244)">').body((TITAN.line(amount, 512, 262, 54), WHITE), outline=7, shadow=False).add("</g>")
        else:
            size = 52 if room < 20 or len(amount) == 4 else 82
            p.body((TITAN.line(amount, 512, 198 + size * 0.55, size), WHITE), outline=size / 8, shadow=False)
        p.add("</g>")
    for k in range(24):
        p.flat(circle(*around(512, 512, 475, k * 15), 13), BROWN).flat(circle(*around(512, 512, 475, k * 15), 9), "#FFF7D0")
    p.body((circle(512, 512, 92), GOLD), outline=12)
    return p.body((star(512, 514, 58, 29, soft=9), RED), outline=8, shadow=False).shine(470, 462, 22, 11)


def key(p, x, y, size):
    return p.body((sector(x, y - 14 * size, 9 * size, 23 * size, 0, 359.9), GOLD), (box(x - 5 * size, y + 6 * size, 10 * size, 44 * size, 3), GOLD),
                  (box(x, y + 26 * size, 17 * size, 8 * size, 2), GOLD), (box(x, y + 40 * size, 14 * size, 8 * size, 2), GOLD), outline=5 * size)


def goblin():
    """Eight frames of a goblin that jumps for joy, 256 wide each."""
    p = Picture("Images/goblin_joy_256", 2048, 256)
    skin, dark = ("#9BE05A", "#4F9E2B"), "#2F6A18"
    for frame in range(8):
        phase = frame / 8 * 2 * math.pi
        lift, squash = max(0.0, math.sin(phase)) * 44, 1 - 0.12 * max(0.0, -math.sin(phase))
        p.flat(ellipse(128 + frame * 256, 236, 52 - lift * 0.5, 9), "#000000", 0.25)
        p.add(f'<g transform="translate({frame * 256} {232 - lift}) scale({2 - squash} {squash}) translate({128 - 128 * (2 - squash) / (2 - squash)} -232)">')
        arms, legs = -lift * 0.9, lift * 0.35
        p.body((capsule([(112, 196), (100 - legs, 214), (96 - legs, 226)], 18), skin), (capsule([(144, 196), (156 + legs, 214), (160 + legs, 226)], 18), skin),
               (capsule([(104, 160), (76, 150 + arms * 0.3), (62, 140 + arms)], 15), skin), (capsule([(152, 160), (180, 150 + arms * 0.3), (194, 140 + arms)], 15), skin),
               outline=6, shadow=False)
        p.body((path("M96,148 H160 L168,204 H88 Z"), ("#B9773A", "#7C4A1E")), outline=6, shadow=False)
        p.body((path("M84,96 L30,74 Q42,118 84,122 Z"), skin), (path("M172,96 L226,74 Q214,118 172,122 Z"), skin), (ellipse(128, 104, 52, 46), skin), outline=6, shadow=False)
        for side in (-1, 1):
            if lift > 20:
                p.line(path(f"M{128 + side * 20 - 9},100 q9,-13 18,0"), BROWN, 6)
            else:
                p.flat(ellipse(128 + side * 20, 97, 10, 12), "#FFFFFF").flat(circle(128 + side * 20, 99, 5.5), BROWN)
        p.flat(path("M100,118 H156 Q150,144 128,144 Q106,144 100,118 Z"), BROWN).flat(path("M110,118 h9 l-4,9 Z M137,118 h9 l-5,9 Z"), "#FFFFFF")
        p.flat(ellipse(128, 108, 8, 6), dark, 0.6).shine(98, 78, 12, 6).add("</g>")
    return p


def level_point(name, colour):
    p = Picture(name, 128, 128)
    return p.body((ellipse(64, 74, 50, 40), DARK[colour]), (ellipse(64, 62, 50, 40), colour), outline=6).shine(38, 42, 11, 5, -25)


def pictures():
    yield title(), None
    yield app_icon()
    yield word("UI/saveme_green", "SAVE ME", 640, 160, 128, GREEN, bounce=4), None
    yield word("UI/saveme_red", "SAVE ME", 640, 160, 128, DARK_RED, bounce=4), None
    yield word("Images/MoregameTitle", "MORE GAMES", 540, 70, 66, GOLD, high=0.95), None
    yield wheel_face(), None
    yield goblin(), None
    yield level_point("mapImages/point", GREEN), None
    yield level_point("mapImages/point_locked", GREY), None
