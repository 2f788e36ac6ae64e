#!/usr/bin/env python3
"""Writes two files to content/Info: LevelTables.txt (eight tables with the parameters of the levels) and MapPoint.txt (the path of the level map, from
the plan of the town). To change the levels, edit the rules here, and run `tools/make-levels.py` and then `tools/check-levels.py`."""
import json, os
TOOLS = os.path.dirname(os.path.abspath(__file__))
INFO = os.path.join(TOOLS, '..', 'content', 'Info')
COLS = 47                                       # their meaning is defined by the enum in game/levels/LevelColumn.cs
TABLES = ['StartProb', 'MP_StartProb', 'BaseProb', 'MP_BaseProb', 'IncProb', 'DecProb', 'MinProb', 'MaxProb']

# Fixed reductions after a lost level: percent / minimum, by mission type and base level. The columns are in the order of RETRY.
RETRY = {0: (7, 8, 9, 11, 12, 13, 16, 45), 1: (7, 8, 9, 10, 11, 12, 13, 46, 45), 2: (7, 8, 9, 10, 11, 12, 13),
         3: (7, 8, 9, 11, 12, 13), 4: (7, 8, 9, 11, 12, 13), 5: (7, 8, 9, 11, 12, 13, 45)}
DROP = {
 (0,0): '5/5 5/5 5/20 0/0 5/5 0/0 0/0 -2/0',        (0,1): '5/5 5/5 5/30 0/0 0/0 0/0 0/0 -2/0',
 (0,2): '0/0 0/0 5/30 5/5 5/5 5/25 0/0 -1/0',       (0,3): '5/5 5/5 5/25 0/0 5/5 5/20 0/0 -1/0',
 (0,4): '0/0 0/0 5/25 5/5 0/0 5/20 0/0 -1/0',
 (1,0): '5/5 5/5 5/40 -8/5 0/0 5/5 -5/40 -5/0 -5/0',  (1,1): '0/0 0/0 5/50 -5/5 5/5 5/5 -5/35 -5/0 -5/0',
 (1,2): '5/5 5/5 5/45 -10/5 0/0 5/5 -5/40 -5/0 -5/0', (1,3): '0/0 0/0 5/55 -5/5 5/5 5/5 -5/35 -5/0 -5/0',
 (1,4): '5/5 5/5 5/50 0/0 0/0 5/5 -5/50 -5/0 -5/0',
 (2,0): '5/5 5/5 5/50 -8/5 0/0 5/5 -5/50', (2,1): '0/0 0/0 5/55 -7/5 0/0 5/5 -5/60', (2,2): '0/0 0/0 5/45 -7/5 5/5 5/5 -5/55',
 (2,3): '5/5 5/5 5/50 -6/6 0/0 5/5 -5/60', (2,4): '0/0 0/0 5/50 -5/7 5/5 5/5 -5/50',
 (3,0): '0/0 0/0 5/35 5/5 5/5 -5/50', (3,1): '5/5 5/5 5/35 0/0 5/5 -5/50', (3,2): '0/0 0/0 5/35 5/5 5/5 -5/50',
 (3,3): '0/0 0/0 5/35 0/0 5/5 -5/60', (3,4): '5/5 5/5 5/35 0/0 5/5 -5/60',
 (4,0): '0/0 0/0 5/35 0/0 5/5 -5/50', (4,1): '5/5 5/5 5/35 0/0 5/5 -5/50', (4,2): '0/0 0/0 5/40 5/5 5/5 -5/50',
 (4,3): '0/0 0/0 5/45 0/0 5/5 -5/50', (4,4): '0/0 0/0 5/50 5/5 5/5 -5/50',
 (5,0): '5/5 5/5 5/35 0/0 5/5 5/5 -2/0', (5,1): '5/5 5/5 5/30 0/0 0/0 5/5 -1/0', (5,2): '0/0 0/0 5/30 5/5 0/0 5/5 -1/0',
 (5,3): '5/5 5/5 5/35 0/0 5/5 5/5 -1/0', (5,4): '0/0 0/0 5/30 5/5 5/5 5/5 -1/0'}
# Fixed increments and maximums of columns 8 and 9, by base level 0-4.
INC8 = [(2,2,0,2,0), (3,0,5,0,2), (2,0,0,3,0), (0,3,0,0,3), (0,3,0,0,0), (2,2,0,2,0)]
MAX8 = [(60,70,0,50,0), (75,0,75,0,75), (70,0,0,70,0), (0,50,0,0,50), (0,80,0,0,0), (30,50,0,25,0)]
INC9 = [(5,5,2,3,3), (3,)*5, (3,)*5, (3,)*5, (3,)*5, (2,)*5]

# The following values can be chosen freely, by mission type and base level. Pairs are (StartProb, BaseProb).
ZONE = [(4,2,0,3,1), (0,2,4,1,3), (2,4,0,1,3), (2,2,2,2,2), (2,0,4,3,1), (0,4,2,1,3)]   # word missions are in areas with short streets, because each street has one letter
ROBBER = {1: [(1,0),(2,1),(1,0),(4,2)], 2: [(3,1),(2,1),(3,2),(1,0),(2,1)]}
ROBBER_MAX = {1: (9,9,9,9), 2: (9,7,8,9,6)}
STATIC = {0: [(10,20),(20,30),None,(15,25)], 1: [(30,50),None,(25,40),None,(25,40)], 2: [(25,35),None,None,(15,30)],
          3: [None,(15,20),None,None,(25,30)], 4: [None,(20,30)], 5: [(10,15),(15,20),None,(10,15)]}
SURPRISE = (40, 70, 70, 40, 40, 30)              # column 12, +10 in BaseProb
HERO_ENERGY = [(100,0), (80,-2), (80,-2), (90,-1), (90,-1), (100,0)]     # BaseProb, IncProb of column 5
ROBBER_ENERGY = {(2,3): 60, (2,1): 80, (2,4): 80, (2,0): 70, (2,2): 70}  # StartProb of column 6, else 100
COINS = (100,) * 6                              # column 16
HELP = (4, 7, 7, 7, 7, 4)                        # column 14; column 15 = 10 - this
DIST = [(15,20), (20,25), (30,35), (40,45), (50,50)]                     # column 17
LETTERS = [(95,90), (95,90), (90,90), (90,90), (90,90)]                  # column 19
ACTION = (1, 1, 0, 0, 4)                         # column 21: throw, throw, kick, kick, jump or slide
CATCH = (1, 0, 1, 2, 0)                          # column 24: metres, seconds, metres, energy, seconds
TARGET = {0: [(60,70,3,250), (80,90,3,250), (8,10,1,70), (15,15,1,70), (12,12,1,70)],   # start, base, increment, maximum
          1: [(3,4,1,40), (4,5,1,8), (2,4,1,8), (3,4,1,8), (8,10,1,60)],
          2: [(1000,1300,35,2500), (110,110,2,300), (1000,1300,35,2500), (0,0,0,0), (110,110,2,300)]}
ITEM = [(0,2,90), (0,2,85), (-1,3,80), (-1,3,75), (-1,4,75)]             # columns 26, 27, 28
KINDS = [[(55,8,10,3,90,95), (45,6,8,3,85,95)],                          # weight, start, base target, gap, percent, maximum percent
         [(45,10,12,3,90,95), (30,5,4,3,85,95), (25,5,6,3,85,90)],
         [(50,10,12,3,85,95), (50,8,10,3,85,95)],
         [(40,12,12,3,90,95), (35,6,8,3,85,95), (25,6,6,3,85,90)],
         [(60,12,14,3,85,95), (40,10,12,3,80,95)]]
KIND_MAX = (30, 15, 15)                         # except for 5,1, which is fixed
MISS = {0: [(20,15), (20,15), (25,20), (25,20), (25,20)], 1: [(30,20)] * 5, 5: [(15,15), (12,12), (15,15), (15,15), (15,15)]}  # column 45

# The only pair (type 1, base level 0) that is fixed in all tables: columns 0-25, 45, 46 (26-44 are unused).
FIXED = {
 'StartProb':    '0 0 1 1 0 100 100 30 30 70 12 0 80 70 7 3 35 -1 -1 -1 -1 1 4 4 -1 3 30 50',
 'MP_StartProb': '0 0 1 1 0 100 100 30 30 70 60 0 80 70 7 3 35 -1 -1 -1 -1 1 8 4 -1 3 30 50',
 'BaseProb':     '0 0 1 0 0 80 100 35 50 70 10 0 80 75 7 3 35 -1 -1 -1 -1 1 10 5 -1 4 20 50',
 'MP_BaseProb':  '0 0 1 1 0 90 100 0 0 75 40 20 70 60 7 3 40 -1 -1 -1 -1 1 10 20 -1 10 30 100',
 'IncProb':      '0 0 0 1 0 -3 0 3 3 3 -1 0 2 2 0 0 0 0 0 0 0 0 0 0 0 1 -1 -2',
 'DecProb':      '0 0 0 0 0 0 0 5 5 5 -8 0 5 -5 0 0 0 0 0 0 0 0 0 0 0 0 -5 -5',
 'MinProb':      '0 0 0 0 0 50 0 5 5 40 5 0 5 40 0 0 5 0 0 0 0 0 0 0 0 3 0 0',
 'MaxProb':      '0 0 0 9 0 80 100 75 75 100 20 0 100 100 1 9 35 0 0 0 0 1 2 2 0 40 20 50'}

def create_columns(mission_type, base_level):
    """Returns the row of each table for one kind of level, as {table: columns}."""
    start, base = [-1] * COLS, [-1] * COLS
    increase, decrease, minimum, maximum = ([0] * COLS for _ in range(4))
    drop = dict(zip(RETRY[mission_type], ([int(x) for x in p.split('/')] for p in DROP[mission_type, base_level].split())))
    for column, (d, m) in drop.items(): decrease[column], minimum[column] = d, m
    def set_column(column, first, later, change_per_level=0, limit=0):
        """`first` is the value of the first levels after the lessons, and `later` the value with which all later levels begin."""
        start[column], base[column] = first, later
        increase[column], maximum[column] = change_per_level, limit
    robber = mission_type == 2 or (mission_type == 1 and base_level < 4)
    set_column(0, ZONE[mission_type][base_level], ZONE[mission_type][base_level])
    set_column(1, 0, 0)
    set_column(4, 0, 0)
    set_column(2, int(robber), int(robber))
    set_column(3, *((ROBBER[mission_type][base_level]) + (1, ROBBER_MAX[mission_type][base_level]) if robber else (0, 0)))
    energy, change = HERO_ENERGY[mission_type]
    set_column(5, 100, energy, change, energy)
    minimum[5] = 50
    set_column(6, ROBBER_ENERGY.get((mission_type, base_level), 100), 100, 0, 100)
    static_share = (STATIC[mission_type] + [None] * 5)[base_level]
    set_column(7, *((55, 60, 2, 75) if static_share else (0, 0)))
    set_column(8, *(static_share if static_share else (0, 0)), INC8[mission_type][base_level], MAX8[mission_type][base_level])
    n = minimum[9] + (30 if mission_type == 1 else 20)
    set_column(9, n, min(n + 5, 100), INC9[mission_type][base_level], 100)
    set_column(10, *((12, 10, 0, 20) if robber else (0, 0)))       # no balls and bottles without a robber
    set_column(11, *((30, 40, 3, 80) if decrease[11] else (0, 0)))
    set_column(12, *((SURPRISE[mission_type], SURPRISE[mission_type] + 10, 2, 100) if decrease[12] else (0, 0)))
    p = min(minimum[13] + 25, 85)
    set_column(13, *((p, p + 5, 2, 100) if decrease[13] else (0, 0)))
    set_column(14, HELP[mission_type], HELP[mission_type], 0, 1)
    set_column(15, 10 - HELP[mission_type], 10 - HELP[mission_type], 0, 9)
    # coin missions: the coins are the items
    k = 0 if mission_type == 0 and base_level < 2 else COINS[mission_type]
    set_column(16, k, k, 0, k)
    if mission_type: minimum[16] = 5
    if mission_type == 4: set_column(17, *DIST[base_level], 2, 70)
    if mission_type == 3:
        set_column(18, base_level + 3, base_level + 3)
        set_column(19, *LETTERS[base_level], -1, LETTERS[base_level][1])
        set_column(20, 4, 4)
    if mission_type == 1:
        set_column(21, ACTION[base_level], ACTION[base_level], 0, ACTION[base_level])
        set_column(22, 4, 10, 0, 2)
        set_column(23, 4, 5, 0, 2)
    if mission_type == 2: set_column(24, CATCH[base_level], CATCH[base_level])
    if mission_type < 3:
        set_column(25, *TARGET[mission_type][base_level])
        minimum[25] = min(TARGET[mission_type][base_level][:2])
    if mission_type == 0:
        for column, v in zip((26, 27, 28), ITEM[base_level]): set_column(column, v, v)
    if mission_type == 5:
        set_column(29, len(KINDS[base_level]), len(KINDS[base_level]))
        for j in range(3):
            column = 30 + 5 * j
            if j < len(KINDS[base_level]):
                w, s, g, gap, pc, top = KINDS[base_level][j]
                set_column(column + 1, w, w, 0, w)
                set_column(column + 2, s, g, 1, (120, 50, 70)[j] if base_level == 1 else KIND_MAX[j])
                set_column(column + 3, gap, gap, 0, 2)
                set_column(column + 4, pc, pc, 0, top)
            else: increase[column + 2] = 1                              # unused, with a maximum of 0
    if mission_type in MISS: set_column(45, *MISS[mission_type][base_level], 0 if mission_type == 1 else -1, MISS[mission_type][base_level][1])
    if mission_type == 1: set_column(46, 50, 50, -1, 50)
    # races: more balls and bottles, no static objects, fixed traffic, longer targets
    race_start, race_base = start[:], base[:]
    race_start[10] *= 5
    race_base[10] *= 4
    if mission_type == 1:
        race_start[22] *= 2
        race_base[23] = 20
        race_base[46] = 100
    race_base[3] = max(1, base[3]) if robber else 0
    race_base[5] = 90
    race_base[7] = race_base[8] = 0
    race_base[9] = min(100, base[9] + 5)
    race_base[11] = 20
    race_base[12] = max(0, base[12] - 10)
    race_base[13] = max(0, base[13] - 15)
    race_base[16] = min(100, base[16] + 5) if base[16] else 0
    if mission_type < 2: race_base[25] = base[25] * 5 // 2
    if mission_type == 3:
        race_start[19] = race_base[19] = 70
        race_start[20] = race_base[20] = 5
    if race_base[45] > 0: race_base[45] += 10
    # In missions in which the hero throws or kicks, the robber runs close ahead. Some streets of zone 2 lead straight into an alley, where nobody could
    # avoid what he pulls down so close to the hero.
    if (mission_type, base_level) == (1, 1): start[0] = base[0] = 4
    return dict(zip(TABLES, (start, race_start, base, race_base, increase, decrease, minimum, maximum)))

def write_tables():
    with open(os.path.join(INFO, 'LevelTables.txt'), 'w', newline='\n') as f:
        f.write('# table, mission type 0-5, base level 0-4: columns 0-46. Written by make-levels.py\n')
        all_rows = {(t, b): create_columns(t, b) for t in range(6) for b in range(5)}
        for name in TABLES:
            v = [int(x) for x in FIXED[name].split()]
            all_rows[1, 0][name] = v[:26] + [-1 if name in TABLES[:4] else 0] * 19 + v[26:]
        for name in TABLES:
            for (t, b), r in sorted(all_rows.items()): f.write(f'{name} {t} {b}: {" ".join(map(str, r[name]))}\n')

def write_map():
    """Writes the path of the level map, which is a part of the town's plan."""
    points = json.load(open(os.path.join(TOOLS, 'town', 'town.json')))['levelMap']['points']
    with open(os.path.join(INFO, 'MapPoint.txt'), 'w', newline='\n') as f:
        f.write('\n'.join(str(v) for p in points for v in p))    # no line feed at the end, so that every reader gets 804 lines

if __name__ == '__main__':
    write_tables(); write_map()
