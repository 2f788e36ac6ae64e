using System.Numerics;

namespace Game;

/// <summary>How regularly one kind of thing comes: balls, bottles or medicine.</summary>
internal sealed class Pace
{
    private const int StreetsAhead = 3;
    private const float First = 0.8f, Better = 0.05f;

    private readonly bool[] due = new bool[StreetsAhead], placed = new bool[StreetsAhead];

    /// <summary>Whether this run has the kind at all.</summary>
    public bool Allowed { get; init; }

    /// <summary>The way from one to the next, in the open, in the alleys and in the present street.</summary>
    public float Gap { get; init; }
    public float InAlleys { get; init; } = 1;
    public float StreetGap { get; private set; }

    /// <summary>Streets on which one was due and found no room.</summary>
    public List<int> Missed { get; init; } = [];

    // ---- Since the run began

    /// <summary>How many have been laid, and how far he had run at the last one.</summary>
    public int Laid { get; set; }
    public double LastRun { get; set; }

    // ---- In this filling

    /// <summary>How many lie on the present street, and where the last one does.</summary>
    public int OnStreet { get; private set; }
    public Vector3 Last { get; private set; }

    /// <summary>One is due and not laid yet.</summary>
    public bool Pending { get; set; }

    private bool chosen;

    /// <summary>With each step of an upgrade balls and bottles come closer together.</summary>
    public static float Upgraded(float gap, int level) => gap * (First - Better * level);

    /// <summary>Medicine comes farther apart, the better it is.</summary>
    public static float UpgradedMedicine(float gap, int level) => (gap / (First - Better * level) + gap / First) / 2;

    /// <summary>What found no room on the street on which he is now comes the sooner.</summary>
    public void CarryOver(int street, float gap)
    {
        if (Missed.Contains(street)) LastRun -= gap;
        Missed.Clear();
    }

    public float GapOn(int street) => StreetMap.Alley(street) ? Gap * InAlleys : Gap;

    public void Enter(int street, Vector3 last) => (StreetGap, OnStreet, Last, Pending) = (GapOn(street), 0, last, false);

    public void Meet(Vector3 at) => (OnStreet, Last) = (OnStreet + 1, at);

    /// <summary>One has been laid.</summary>
    public void Add(Vector3 at)
    {
        Laid++;
        Meet(at);
    }

    public void BeDue(int street) => chosen = due[street] = true;

    public void BePlaced(int street) => placed[street] = true;

    /// <summary>How far a point is from the last one: on the street itself, or along the run.</summary>
    public float Since(Vector3 point, double run) => OnStreet > 0 ? Vector3.Distance(Last, point) : (float)(run - LastRun);

    /// <summary>The distance that stands for all that were laid, and one more.</summary>
    public float SoFar => StreetGap * (Laid + 1);

    /// <summary>After the last street.</summary>
    public void Close(List<int> streets, float run)
    {
        Missed.AddRange(streets.Where((_, index) => due[index] && !placed[index]));
        if (chosen) LastRun = run;
    }
}
