"""The look of each street: colours, trees, and a special feature."""

SUNNY = ["F8D06B", "F6B866", "FBE6B4", "F2A07E", "F7DD90"]
ROSE = ["F4A6A0", "F7C3B2", "E98F8C", "FBE3D2", "F2B5C0"]
COAST = ["A9D6EC", "FBF5E6", "86BFE0", "CFE7EE", "F5E2B8"]
MINT = ["AEDCC6", "D5E8A8", "8FCFBF", "F7EFCF", "C3E2D8"]
MIXED = ["F8D06B", "F2A28C", "A9D8C6", "9FCFEA", "FBEBCB", "F6B866", "EFA9B2", "CBE0A0", "D9C6E8", "F7C9A0"]
BRICK = ["E2A07E", "D98B70", "F0C9A4", "E9B48C"]
LILAC = ["D9C6E8", "C7B2DE", "F3E6F0", "EFC3D4", "BBD0EC"]

ROOFS = ["D0694A", "C25D42", "DA7E58", "B5604E"]
SLATE = ["6F8AA0", "5F7A92", "8597A8"]
SHUTTERS = ["3F7F78", "B8483F", "4A6FA5", "5C8A4A", "8A5E3C", "FBF4E6"]
DOORS = ["3F7F78", "B8483F", "4A6FA5", "5C8A4A", "8A5E3C"]
SHOPS = ["2F5D6B", "7A3F3A", "3F5F3F", "5A4A7A"]
FLOWERS = ["E8587A", "F58FB0", "F9F1F4", "C9559A"]
AWNINGS = ["D2483F", "2E86B0", "3F9A6B", "E07F9A", "7A5AA8"]
GREENS = ["74AE45", "93BF4A", "5F9E48"]
PINK = ["F7B7C8", "F9D3DC", "F2A0B6"]
BLOSSOM = [*PINK[:2], "74AE45"]

# Things at the kerb, and the colours of their parts.
CITY = ["tub", "bench", "bicycle", "table", "letter_box", "tub", "scooter", "tub", "table", "cat"]
MARKET = ["stall_01", "stall_02", "baskets", "stall_01", "stall_02", "tub"]

SMALL = {"awning": AWNINGS, "hair": ["6B4632", "C98A4A", "3B2E2A", "B9B2AA"], "apron": ["F6F0E2", "7FB3D9", "E98F8C"],
         "bike": ["3F7FB5", "C4505A", "4F9A6B", "F3E9D6"], "flower": FLOWERS}
FLOWERY = {6, 8, 23, 25, 29}    # streets with flower baskets on the lamps

# Streets with houses: walls, roofs, trees on the pavement, and features as (distance from the middle of the first junction, side, piece).
# A feature with side 0 hangs over the street. Long streets also have the alternating lengths of houses and gardens.
STREETS = {
    0: dict(walls=BRICK, features=[(8.6, 0, "street_house"), (26.4, 0, "street_house")]),
    4: dict(walls=SUNNY, trees=GREENS, gardens=(12, 5), features=[(16, 0, "bunting"), (24, 1, "new_house"), (40, 0, "street_house"),
            (56, 0, "lanterns"), (70, 0, "bunting"), (76, -1, "new_house"), (88, 0, "street_house"), (104, 0, "lanterns"), (118, 0, "bunting"),
            (130, 1, "new_house"), (142, 0, "street_house"), (158, 0, "lanterns"), (172, 0, "bunting")]),
    5: dict(walls=MINT, trees=GREENS, features=[(26, -1, "church")]),
    6: dict(walls=MIXED, market=True, features=[(14, 0, "bunting"), (25, 0, "bunting"), (36, 0, "bunting")]),
    7: dict(walls=COAST, roofs=SLATE, plain=True, features=[(30, 1, "theatre")]),
    8: dict(walls=ROSE, features=[(20, 0, "bunting"), (24, 1, "theatre"), (33, 0, "bunting")]),
    9: dict(walls=COAST, roofs=SLATE, trees=BLOSSOM, features=[(30, -1, "church")]),
    10: dict(walls=SUNNY, market=True, features=[(15, 0, "bunting"), (25, -1, "market_hall"), (25, 0, "bunting"), (35, 0, "bunting")]),
    11: dict(walls=MINT, market=True, gardens=(14, 5), features=[(16, 0, "lanterns"), (31, 0, "bunting"), (46, 0, "street_house"), (62, 0, "bunting"), (76, 0, "lanterns")]),
    12: dict(walls=ROSE, market=True, plain=True, features=[(14, 0, "bunting"), (30, 1, "market_hall"), (30, 0, "bunting"),
            (46, 0, "bunting")]),
    15: dict(walls=BRICK, trees=GREENS, features=[(18, 0, "street_house"), (11, 1, "new_house")]),
    17: dict(walls=LILAC, features=[(12, 0, "lanterns"), (20, 0, "lanterns"), (28, 0, "lanterns"), (36, 0, "lanterns"),
            (25, 1, "theatre")]),
    18: dict(walls=SUNNY, roofs=SLATE, trees=GREENS, features=[(20, -1, "new_house")]),
    19: dict(walls=COAST, market=True, features=[(16, 0, "bunting"), (28, 0, "lanterns"), (42, 0, "bunting")]),
    23: dict(walls=MIXED, trees=BLOSSOM, features=[(20, 1, "church"), (14, 0, "bunting"), (28, 0, "bunting")]),
    25: dict(walls=MIXED, features=[(12.6, 0, "bunting"), (17.0, 0, "bunting"), (21.4, 0, "gate_tower"), (30.0, 0, "bunting")]),
    26: dict(walls=SUNNY, gardens=(14, 5), trees=GREENS, features=[(30, 0, "bunting"), (44, 1, "theatre"), (46, 0, "lanterns"), (62, 0, "street_house"), (76, 0, "bunting")]),
    27: dict(walls=LILAC, gardens=(14, 5), trees=BLOSSOM, features=[(15, 0, "bunting"), (30, 0, "lanterns"), (45, 0, "bunting"), (52, 1, "church"), (59, 0, "lanterns"),
            (72, 0, "street_house"), (85, 0, "bunting")]),
}

# The materials of the carriageways.
PAVING = {
    0: "Brick C79378", 1: "Earth C0A688", 2: "Earth CBB595", 3: "Earth DDCBA7", 4: "Cobble BEB2A6", 5: "Brick C99A80", 6: "Cobble C4B49E",
    7: "Stone C9BFAE", 8: "Cobble C6AB9E", 9: "Cobble BEC0BC",
    10: "Stone D0BFA2", 11: "Brick D0A488", 12: "Cobble BFAE98", 13: "Earth E5D1C6", 14: "Earth D7C5A1", 15: "Brick C8A084",
    16: "Cobble CFC0A8", 17: "Stone CDC2BA", 18: "Brick BF9A86", 19: "Cobble B4B8B4",
    20: "Stone D6C8AE", 21: "Earth D1BB97", 22: "Wood BFA17E", 23: "Cobble C6B4A2", 24: "Cobble C6BCA8", 25: "Cobble C6B6A4",
    26: "Stone D2C2A6", 27: "Cobble C2B6B4", 29: "Earth E6D9C0",
    30: "Brick D0A184", 31: "Stone DCC9A2", 32: "Brick C9988A", 33: "Stone D9D6CC", 34: "Brick D6AE86", 35: "Cobble C4BCA4",
    36: "Brick C78F76", 37: "Stone DDD0BC", 38: "Brick D9A892", 39: "Cobble C9C4B4",
    40: "Stone CDB892", 41: "Stone C9AE9C", 42: "Cobble C6C4AE", 43: "Stone CFB48A", 44: "Earth CBB59A", 45: "Earth BBB8AB",
    46: "Stone C6B290", 47: "Cobble C4BCB8", 48: "Earth D1BAA0", 49: "Stone C8B69C"}

# Alleys: their walls, and the things that hang over them.
ALLEYS = {
    30: (["D2906E", "C98468", "DBA27C"], "washing"),
    31: (["E9C98A", "DDB46C", "F0D9A4"], "washing"),
    32: (["D99A92", "C98080", "E5B0A4"], "lanterns_small"),
    33: (["F3EEE2", "A9CBDD", "DCE6E6"], "washing"),
    34: (["E8B070", "D89858", "F0C48C"], "lanterns_small"),
    35: (["B9CC9C", "A3BC88", "D8DCB4"], "washing"),
    36: (["C77F62", "B86E54", "D89A78"], "washing"),
    37: (["F1E6D0", "9DBFD6", "E8D6B8"], "lanterns_small"),
    38: (["EBA08C", "F0B8A0", "DB8878"], "washing"),
    39: (["A9D3C4", "C4E0D0", "8FC0B0"], "lanterns_small")}

# Vaults: built of stones or cut into the rock, the colour of the stone, the light of the lamps.
VAULTS = {
    40: ("vault", "F3DFB8", "FFE3A0"),
    41: ("vault", "F0CDBC", "FFD9B0"),
    42: ("vault", "DDE0C4", "F3F0B0"),
    43: ("vault", "F5DAA2", "FFE3A0"),
    44: ("rock", "E8C8A2", "FFD48A"),
    45: ("rock", "CBD0C6", "D8F0E0"),
    46: ("vault", "F0DCB4", "FFE3A0"),
    47: ("vault", "DCD2DE", "FFDCC8"),
    48: ("rock", "EFC6A4", "FFD48A"),
    49: ("vault", "EFE4D0", "FFE9C0")}

# Park roads: trees (piece, distance from the middle, distance between two trees), their colours, plants at the kerb, sights as
# (distance along the road, distance beside it, piece), and vans as (distance along the road, side).
PARKS = {
    1: dict(trees=("pine", 2.1, 2.3), crowns=["4F8A4C", "5F9A50", "457A4A"], low=["fence", "mushrooms", "fence", "bush_01"],
            sights=[(30, 2.4, "kiosk"), (48, -2.8, "pond")], vans=[(54, 1)]),
    2: dict(trees=("avenue", 1.9, 2.2), crowns=GREENS, low=["hedge", "hedge", "bed"]),
    3: dict(trees=("tree", 2.0, 2.5), crowns=["A3C84F", "86B848", "BFD35A"], low=["fence", "fence", "bush_02"],
            sights=[(41, 2.15, "sheep"), (60, -4.4, "windmill"), (82, 2.8, "pond"), (98, -2.15, "sheep"), (112, 3.5, "barn"),
            (140, -4.4, "windmill"), (158, 2.15, "sheep")], vans=[(22, -1), (73, 1), (128, 1), (175, -1)]),
    13: dict(trees=("tree", 1.9, 2.2), crowns=PINK, low=["fence", "bed", "bench"], vans=[(20, 1)]),
    14: dict(trees=("willow", 2.4, 2.7), crowns=["A6C95A", "BBD368"], low=["reeds", "bench", "bush_01"], vans=[(18, -1)]),
    21: dict(trees=("avenue", 1.95, 2.6), crowns=["8DBB45", "74AE45", "C3B84A"], low=["bench", "hedge", "hedge"], wall=True,
             sights=[(45, 4.0, "big_top"), (95, 2.8, "pond"), (140, 2.35, "sheep"), (190, 3.5, "barn"), (240, 2.15, "sheep")], vans=[(22, 1), (111, 1), (214, 1), (273, 1)]),
    29: dict(trees=("avenue", 1.95, 2.4), crowns=GREENS, low=["bed", "hedge", "bench", "bush_02"],
            sights=[(24, -3.6, "bandstand"), (44, 2.8, "fountain")], vans=[(33, 1)]),
}

# The pieces that span the park roads, one after another, every 15 units.
OVER = {1: ["tree_arch", "footbridge", "garland"], 3: ["garland", "tree_arch", "footbridge", "pergola"], 14: ["footbridge"], 29: ["tree_arch", "garland"],
        21: ["old_gate", "tree_arch", "footbridge", "garland"]}

# Roads with a piece over their end: the piece and its height.
PORTALS = {2: ("tree_arch", 0.0), 13: ("tree_arch", 0.0), 22: ("pergola", 0.065), 29: ("pergola", 0.065)}

# The piece that closes the fourth side of a crossing, visible to runners who come towards it.
CLOSED = {"Joint_25_26_27": "town_hall", "Joint_10_11_17": "market_hall", "Joint_12_18_24": "theatre", "Joint_06_16_24": "theatre",
        "Joint_00_01_07": "church"}
