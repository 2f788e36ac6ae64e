"""A thing that the game can place on a street: its model, and its object file with tag, layer and colliders."""
from dataclasses import dataclass, field

from glb import Part

PALETTE = {
    'plain': 'FFFFFF', 'shade': 'CCB2BC', 'white': 'FFF8EA', 'cream': 'F6E3BE', 'black': '2D3039', 'dark': '454B59', 'steel': 'A9B7C4', 'silver': 'DDE6EC',
    'signal': 'FF8420',                      # orange; the red variants are recoloured
    'red': 'E93E32', 'yellow': 'FFC81E', 'sky': '17AEEA', 'blue': '2F6FDB', 'navy': '2A4A94', 'night': '1A2C60', 'green': '35B04A', 'mint': '8FDCC0',
    'violet': '9A4FD0', 'pink': 'FF8FB4', 'coral': 'FF6B57', 'teal': '18A79B', 'brown': '8A5430', 'bark': 'A9713F', 'wood': 'DCA25E',
    'straw': 'F2CF6E', 'bamboo': 'B9CB55', 'gold': 'FFBE1A', 'amber': 'E8920C', 'pearl': 'FFF4E4', 'glass': '7FC9EC', 'lamp': 'FFF2B0',
    'ruby': 'F0264F', 'gem': '3FB9FF', 'ice': 'BDEBFF', 'tyre': '3A3D47', 'leather': 'C8452F', 'bottle': '2FA65A', 'lime': 'A6DB3C',
}
RED = 'E5362C'


@dataclass
class Thing:
    path: str
    parts: list = field(default_factory=list)
    head: str = ''              # tag and layer
    scale: float = 1            # the scale of the root object, in whose units the rules are defined
    boxes: list = field(default_factory=list)      # (centre, size, words) in scene units
    lines: list = field(default_factory=list)      # further lines of the object file
    model: str = ''             # the path of the model, if it belongs to another thing
    paint: str = ''             # additional settings of the model line
    shadow: tuple = ()          # size of the shadow on the ground, across and along
    shade: float = 0            # width of the shadow spot on the road, for things that float or fly
    ground: str = 'Shade'       # material of the spot; `Good` and `Bad` show from afar whether to pick the thing up
    root: str = ''              # the name of the root object, if it differs from that of the file
    bare: bool = False          # whether the root object has no model
    only_model: bool = False    # whether only the model is written, for other things
    files: dict = field(default_factory=dict)      # additional text files, such as clips

    @property
    def name(self):
        return self.path.rsplit('/', 1)[-1]

    @property
    def model_path(self):
        if self.only_model:
            return self.path
        folder = self.path.split('/', 1)[0]
        return f'{folder}/Models/{self.model or self.name}'

    def text(self):
        n = lambda v: f'{v / self.scale:.6f}'.rstrip('0').rstrip('.') or '0'
        vector = lambda v: ','.join(n(x) for x in v)
        lines = [' '.join(filter(None, [f'object {self.root or self.name}', self.head, f'scale={self.scale:g}' if self.scale != 1 else '']))]
        if (self.parts or self.model) and not self.bare:
            size = f'scale={1 / self.scale:.6g}' if self.scale != 1 else ''
            lines.append('  ' + ' '.join(filter(None, [f'model {self.model_path}', size, self.paint])))
        if self.shadow:
            across, along = self.shadow
            lines.append(f'  model Objects/Models/shadow at=0,0.006,0 scale={across:g},1,{along:g} material=Objects/Materials/Shadow')
        if self.shade:
            lines.append(f'  shade {self.shade:g} material=Objects/Materials/{self.ground}')
        lines += ['  ' + ' '.join(filter(None, [f'box {vector(centre)} {vector(size)}', words])) for centre, size, words in self.boxes]
        return '\n'.join(lines + ['  ' + line for line in self.lines]) + '\n'


def model(**surfaces):
    """Returns a model without moving parts: model(Wood=shape, Metal=shape)."""
    part = Part('model')
    for surface, shape in surfaces.items():
        part.add(surface, shape)
    return [part]
