using System.Numerics;

namespace Game;

/// <summary>How regularly one kind of thing comes: balls, bottles or medicine.</summary>
internal sealed class Pace
{
    private const int StreetsAhead = 3;

    private readonly bool[] due = new bool[StreetsAhead], placed = new bool[StreetsAhead];

    /// <summary>Whether this run has the kind at all.</summary>
    public bool Allowed { get; init; }

    /// <summary>The way from one to the next, in the open and in the present street.</summary>
    public float Gap { get; init; }
    public float StreetGap { get; private set; }

    /// <summary>How many lie on the present street, and where the last one does.</summary>
    public int OnStreet { get; private set; }
    public Vector3 Last { get; private set; }

    /// <summary>One is due and not laid yet.</summary>
    public bool Pending { get; set; }

    /// <summary>One was due in this filling.</summary>
    public bool Chosen { get; private set; }

    public void Enter(float gapFactor, Vector3 last) =>
        (StreetGap, OnStreet, Last, Pending) = (Gap * gapFactor, 0, last, false);

    public void Meet(Vector3 at) => (OnStreet, Last) = (OnStreet + 1, at);

    public void BeDue(int street) => Chosen = due[street] = true;

    public void BePlaced(int street) => placed[street] = true;

    /// <summary>How far a point is from the last one: on the street itself, or along the run.</summary>
    public float Since(Vector3 point, double run) => OnStreet > 0 ? Vector3.Distance(Last, point) : (float)run;

    /// <summary>The streets on which one was due and found no room.</summary>
    public IEnumerable<int> Missed(List<int> streets) => streets.Where((_, index) => due[index] && !placed[index]);
}
