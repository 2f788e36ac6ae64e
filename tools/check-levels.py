#!/usr/bin/env python3
"""Checks the data of the levels in content/Info: tables, codes, words and the path of the map. Prints all violated rules and exits with 1, or prints
that all rules are met."""
import math, os, struct, sys
os.chdir(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'content', 'Info'))
violations = []
def check(condition, text):
    if not condition: violations.append(text)
def read_lines(name): return [l.strip() for l in open(name) if l.strip() and not l.startswith('#')]

# ---- plan
level_plan, section = {}, None
for l in read_lines('LevelPlan.txt'):
    if l[0] == '[': section = level_plan.setdefault(l.strip('[]'), [])
    else: section.append(l.split())
read_pairs = lambda k: [tuple(map(int, p.split(','))) for r in level_plan[k] for p in r]
read_integers = lambda k: [int(x) for r in level_plan[k] for x in r]
mission_types, race_types, code_weights = read_pairs('missions'), read_pairs('races'), read_integers('code-weights')
check(len(mission_types) == len(race_types) == 35 and len(read_pairs('daily')) == 5, 'plan: table sizes')
check(mission_types[:5] == [(-1, -1)] * 5 and sorted(mission_types[5:]) == [(mission_type, base_level) for mission_type in range(6) for base_level in range(5)], 'missions: each of the 30 pairs once in levels 5-34')
check(race_types[:5] == race_types[5:10], 'races: levels 5-9 repeat 0-4')
check(len(code_weights) == 30 and sum(code_weights) == 3975, 'code weights: 30, sum 3975')
zones = level_plan['zones']; flat = [z for r in zones for z in r]
check([len(z) for z in zones] == [11, 6, 20, 6, 15], 'zones: sizes')
check(sorted(flat) == sorted(f'{p}{d}' for p in range(30) if p != 28 for d in 'fr'), 'zones: every direction of streets 0-29 but 28 once')

# ---- codes
level_codes = [int(x) for l in read_lines('LevelCodes.txt') for x in l.split(',')]
check(len(level_codes) == 2000 and all(0 <= c < 30 for c in level_codes), 'codes: 2000 numbers 0-29')
check(level_codes[:20] == [9,12,20,10,13,7,4,23,18,5,16,17,25,24,8,9,0,19,6,18] and level_codes[-5:] == [9,7,21,13,18], 'codes: fixed first 20 and last 5')
check(not any(c in level_codes[max(0, i - 10):i] for i, c in enumerate(level_codes)), 'codes: none repeats within 10 places')
check(not any(level_codes[i] // 5 == level_codes[i-1] // 5 == level_codes[i-2] // 5 for i in range(2, len(level_codes))), 'codes: no three equal types in a row')
check([sum(c // 5 == mission_type for c in level_codes) for mission_type in range(6)] == [221, 475, 467, 389, 289, 159], 'codes: count per type')
code_counts = [level_codes.count(k) for k in range(30)]
check(code_counts[12] == 117 == max(code_counts) and code_counts.count(117) == 1 and code_counts[25] == 10 == min(code_counts) and code_counts.count(10) == 1, 'codes: 12 most (117), 25 least (10)')

# ---- number tables, by mission type and base level
level_tables = {}
for l in read_lines('LevelTables.txt'):
    k, v = l.split(':'); name, mission_type, base_level = k.split(); level_tables[name, int(mission_type), int(base_level)] = [int(x) for x in v.split()]
TABLE_NAMES = ['StartProb', 'MP_StartProb', 'BaseProb', 'MP_BaseProb', 'IncProb', 'DecProb', 'MinProb', 'MaxProb']
check(len(level_tables) == 240 and all(len(v) == 47 for v in level_tables.values()), 'tables: 8 x 6 x 5 rows of 47')
USED_COLUMNS = {0: {25, 26, 27, 28, 45}, 1: {21, 22, 23, 25, 45, 46}, 2: {24, 25}, 3: {18, 19, 20}, 4: {17}, 5: {29, *range(31, 45), 45} - {35, 40}}
raised_groups = [[int(x) for x in r if x != '-1'] for r in level_plan['raise-groups']]; raised_columns = {c for g in raised_groups for c in g}
retry_columns = [[int(x) for x in r if x != '-1'] for r in level_plan['retry-columns']]
for mission_type in range(6):
    for base_level in range(5):
        start, race_start, base, race_base, increase, decrease, minimum, maximum = (level_tables[k, mission_type, base_level] for k in TABLE_NAMES); pair = f'{mission_type},{base_level}'
        kinds = start[29] if mission_type == 5 else 0
        used = set(range(17)) | {c for c in USED_COLUMNS[mission_type] if not (mission_type == 5 and 29 < c < 45 and c >= 30 + 5 * kinds)}
        for c in range(47):
            vals = [r[c] for r in (start, race_start, base, race_base)]
            if c not in used:
                check(vals == [-1] * 4, f'{pair} column {c}: unused, must be -1')
                check((increase[c], decrease[c], minimum[c], maximum[c]) in ((0,0,0,0), (1,0,0,0) if c == 42 and mission_type == 5 else (0,0,0,0)), f'{pair} column {c}: unused, must be 0')
            elif not (c == 26 or (mission_type == 5 and c == 25)): check(min(vals) >= 0, f'{pair} column {c}: negative')
            if c in used and c in raised_columns and base[c] >= 0: check(maximum[c] >= base[c], f'{pair} column {c}: largest value below BaseProb, first raise lowers it')
            if c not in retry_columns[mission_type]: check(decrease[c] == 0, f'{pair} column {c}: DecProb outside the retry columns')
        for r in (start, race_start, base, race_base):
            check(0 <= r[0] <= 4 and r[1] == r[4] == 0 and 0 <= r[3] <= 9 and 50 <= r[5] <= 100 and r[14] + r[15] == 10, f'{pair}: identity columns')
            check(r[2] == int(mission_type == 2 or (mission_type == 1 and base_level < 4)), f'{pair}: robber flag')
            check(r[9] >= minimum[9] and 0 < r[9] <= 100, f'{pair}: obstacles')
            if maximum[8] == 0: check(r[7] == r[8] == 0, f'{pair}: no static objects here')
            if mission_type == 0: check(r[26] == (0 if base_level < 2 else -1) and 2 <= r[27] <= 4, f'{pair}: item kind or gap')
            if mission_type == 1: check(r[21] == (1, 1, 0, 0, 4)[base_level], f'{pair}: challenge action')
            if mission_type == 3: check(r[18] == 3 + base_level, f'{pair}: word length')
            if mission_type == 4: check(10 <= r[17] <= 70, f'{pair}: bring-back distance')
            if mission_type == 5: check(r[29] == (2, 3, 2, 3, 2)[base_level] and sum(r[31 + 5 * j] for j in range(kinds)) == 100, f'{pair}: item kinds')
        # simulates all levels: the targets are raised once per level, the other groups in every fourth one
        v, k = base[:], code_counts[mission_type * 5 + base_level] - 1
        for g, times in [(raised_groups[0], k)] + [(g, k // 4 + 1) for g in raised_groups[1:]]:
            for c in g:
                for _ in range(times): v[c] = min(v[c] + increase[c], maximum[c])
        low = [c for c in raised_columns if c in used and v[c] < 0 and base[c] >= 0]
        check(set(low) <= ({10, 46, 45} if (mission_type, base_level) == (1, 0) else set()), f'{pair}: columns {low} end below 0 after all {k + 1} levels')
        if mission_type in (1, 2) and start[2] and (mission_type, base_level) != (1, 0): check(v[10] >= minimum[10], f'{pair}: too few balls and bottles in late levels')
check({level_tables['BaseProb', 2, base_level][24] for base_level in range(5)} == {0, 1, 2}, 'catching: all three kinds in use')
check(level_tables['StartProb', 0, 0][8:10] == [10, 40] and level_tables['StartProb', 0, 1][8:10] == [20, 50], 'fixed values of 0,0 and 0,1')
fixed_values = {'StartProb': [3,-1,45,10,3,90,-1,30,5,3,85,-1,25,5,3,85,12], 'BaseProb': [3,-1,45,12,3,90,-1,30,4,3,85,-1,25,6,3,85,12],
        'IncProb': [0,0,0,1,0,0,0,0,1,0,0,0,0,1,0,0,-1], 'MaxProb': [0,0,45,120,2,95,0,30,50,2,95,0,25,70,2,90,12]}
for k, v in fixed_values.items(): check(level_tables[k, 5, 1][29:46] == v, f'fixed values of 5,1 in {k}')

# ---- race levels: each one gives its mode
def get_race_mode(level):
    mission_type, base_level = race_types[level] if level < 35 else (level_codes[level - 35] // 5, level_codes[level - 35] % 5)
    if mission_type == 1: return {1: 'throw', 0: 'kick', 4: 'jump or slide'}[level_tables['MP_BaseProb', 1, base_level][21]]
    if mission_type == 0: return 'coins' if level_tables['MP_BaseProb', 0, base_level][26] == 0 else 'items'
    return {2: 'chase', 3: 'words', 6: 'chase'}.get(mission_type, '?')
for row, k in zip(level_plan['race-levels'], ['kick', 'throw', 'jump or slide', 'jump or slide', 'coins', 'items', 'chase', 'words']):
    for l in row: check(get_race_mode(int(l)) == k, f'race level {l}: is {get_race_mode(int(l))}, must be {k}')

# ---- words
word_list = read_lines('Words.txt')
check([sum(len(w) == k for w in word_list) for k in range(3, 10)] == [94, 140, 140, 139, 139, 140, 140] and len(word_list) == 932, 'words: counts')
check(len(set(word_list)) == 932 and all(w.isascii() and w.isalpha() and w.isupper() for w in word_list), 'words: A-Z, none twice')
check({'SKY', 'JOKE', 'CRANE', 'LEADER', 'ANCIENT', 'INDICATE', 'CONSONANT'} <= set(word_list), 'words: samples')

# ---- map
map_lines = open('MapPoint.txt').read().split('\n')
check(len(map_lines) == 804 and all(map_lines), 'map: 804 lines, no line feed at the end')
map_points = [tuple(map(float, map_lines[i:i + 4])) for i in range(0, len(map_lines), 4)]
check(map_points[0][:3] == map_points[200][:3], 'map: point 200 is point 0')
segment_lengths = [math.dist(map_points[i][:3], map_points[i + 1][:3]) for i in range(200)]
check(abs(sum(segment_lengths) - 284.76171875) < 1e-4, f'map: lap {sum(segment_lengths)}')
to_single = lambda x: struct.unpack('f', struct.pack('f', x))[0]
s = 0.0
for i in range(200): s = to_single(s + to_single(math.dist([to_single(x) for x in map_points[i][:3]], [to_single(x) for x in map_points[i + 1][:3]])))
check(abs(s - 284.76171875) < 1e-3, f'map: lap in single precision {s}')
check(max(segment_lengths) - min(segment_lengths) < 0.3, 'map: even spacing')
for i in range(200):
    for j in range(i + 1, 200):
        if min(j - i, 200 - j + i) > 4: check(math.dist(map_points[i][:3], map_points[j][:3]) > 2, f'map: points {i} and {j} too close')
for i in range(1, 201):
    h = math.degrees(math.atan2(map_points[i][0] - map_points[i-1][0], map_points[i][2] - map_points[i-1][2]))
    check(abs((map_points[i][3] - h) % 360 - 180) < 40, f'map: button {i} does not face the camera')

print('\n'.join(violations) if violations else 'all rules hold'); sys.exit(bool(violations))
