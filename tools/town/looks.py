"""What tells the streets apart: colours, trees, and one thing of its own for each."""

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
AWNINGS = ["D2483F", "2E86B0", "3F9A6B", "E07F9A", "7A5AA8"]
GREENS = ["74AE45", "93BF4A", "5F9E48"]
BLOSSOM = ["F7B7C8", "F9D3DC", "74AE45"]

# walls; roofs; trees on the pavement (None: bare); what stands at the kerb; features as (distance from the first junction's middle, side, piece), side 0 = over the street
CITY = ["tub", "bench", "bicycle", "table", "letter_box", "tub", "scooter", "bush_02", "table", "cat"]
MARKET = ["stall_01", "stall_02", "baskets", "stall_01", "tub", "stall_02", "baskets"]

STREETS = {
    0: dict(walls=BRICK, features=[(8.6, 0, "street_house"), (26.4, 0, "street_house")]),
    4: dict(walls=SUNNY, trees=GREENS, gardens=(7, 9), features=[(40, 0, "street_house"), (120, 0, "lanterns")]),
    5: dict(walls=MINT, trees=GREENS, features=[(26, -1, "church")]),
    6: dict(walls=MIXED, market=True, features=[(14, 0, "bunting"), (25, 0, "bunting"), (36, 0, "bunting")]),
    7: dict(walls=COAST, roofs=SLATE, features=[(30, 1, "theatre")]),
    8: dict(walls=ROSE, features=[(20, 0, "bunting"), (24, 1, "theatre"), (33, 0, "bunting")]),
    9: dict(walls=COAST, roofs=SLATE, trees=BLOSSOM, features=[(30, -1, "church")]),
    10: dict(walls=SUNNY, market=True, features=[(15, 0, "bunting"), (25, -1, "market_hall"), (25, 0, "bunting"), (35, 0, "bunting")]),
    11: dict(walls=MINT, market=True, gardens=(16, 5), features=[(16, 0, "lanterns"), (46, 0, "street_house"), (76, 0, "lanterns")]),
    12: dict(walls=ROSE, market=True, features=[(14, 0, "bunting"), (30, 1, "market_hall"), (30, 0, "bunting"), (46, 0, "bunting")]),
    15: dict(walls=BRICK, trees=GREENS, features=[(18, 0, "street_house")]),
    17: dict(walls=LILAC, features=[(12, 0, "lanterns"), (20, 0, "lanterns"), (28, 0, "lanterns"), (36, 0, "lanterns"), (25, 1, "theatre")]),
    18: dict(walls=SUNNY, roofs=SLATE, trees=GREENS),
    19: dict(walls=COAST, market=True, features=[(16, 0, "bunting"), (28, 0, "lanterns"), (42, 0, "bunting")]),
    23: dict(walls=MIXED, trees=BLOSSOM, features=[(20, 1, "church"), (14, 0, "bunting"), (28, 0, "bunting")]),
    25: dict(walls=MIXED, features=[(9.5, 0, "bunting"), (15.5, 0, "bunting"), (27.0, 0, "gate_tower")]),
    26: dict(walls=SUNNY, gardens=(14, 5), trees=GREENS, features=[(44, 1, "theatre"), (62, 0, "street_house")]),
    27: dict(walls=LILAC, gardens=(14, 6), trees=BLOSSOM, features=[(30, 0, "lanterns"), (52, 1, "church"), (72, 0, "street_house")]),
}

# The piece that closes a crossing's fourth side, seen by all who run towards it.
CLOSED = {"Joint_25_26_27": "town_hall", "Joint_10_11_17": "market_hall", "Joint_12_18_24": "theatre", "Joint_06_16_24": "theatre", "Joint_00_01_07": "church"}
