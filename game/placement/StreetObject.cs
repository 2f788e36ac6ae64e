using System.Text.Json.Serialization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Whether an object has a fixed place in the town, or is placed during a run.</summary>
public enum PlacementKind { Static, Dynamic }

/// <summary>The kinds of street objects, by what happens when a runner reaches one.</summary>
public enum StreetObjectKind
{
    /// <summary>A coin, letter or other item that a mission asks for.</summary>
    MissionItem = -1,

    JumpObstacle, SlideObstacle, Pit, Vehicle, Ball,
    Blocker, Bottle, Coin, HealthItem, PowerUp,
    HitObstacle, Nothing, PushObstacle, Porters,
}

internal static class StreetObjectKinds
{
    /// <summary>Whether objects of this kind can be kicked or thrown: balls, bottles and other objects to throw.</summary>
    public static bool IsThrowable(this StreetObjectKind kind) => kind is StreetObjectKind.Ball or StreetObjectKind.Bottle;
}

/// <summary>
/// An object on a street. Saved levels contain it as JSON, so the names and the order in which its fields are stored must not change.
/// </summary>
public sealed partial class StreetObject
{
    [JsonPropertyName("objPlaceType")] public PlacementKind Placement;
    [JsonPropertyName("nPathId")] public int StreetIndex;
    [JsonPropertyName("fDistFrmStrtPnt")] public float DistanceFromStreetStart;
    [JsonPropertyName("fOffset")] public float LaneOffset;
    [JsonPropertyName("ObjPos")] public Vector3 Position;
    [JsonPropertyName("objRot")] public Vector3 Angles;
    [JsonPropertyName("objID")] public int Id;
    [JsonPropertyName("objType")] public StreetObjectKind Kind;
    [JsonPropertyName("objName")] public string Name = "";

    [JsonPropertyName("fLength")] public float SizeAcrossStreet;
    [JsonPropertyName("fWidth")] public float SizeAlongStreet;
    [JsonPropertyName("fHeight")] public float Height;

    /// <summary>The free height below an object to slide under, or 0 for objects that stand on the ground.</summary>
    [JsonPropertyName("fHeight1")] public float UndersideHeight;

    /// <summary>Whether the hero has passed or taken the object.</summary>
    [JsonPropertyName("bplyrCrsd")] public bool IsPassed;

    /// <summary>The time of the run at which the object was placed.</summary>
    [JsonPropertyName("fObjPlacedTime")] public float PlacementTime;

    [JsonPropertyName("fLifeTime")] public float MinLifetimeSeconds;

    /// <summary>The minimum distance to the next object.</summary>
    [JsonPropertyName("fMinDstBwObj")] public float MinGapToNextObject;

    /// <summary>Whether a pit or building site is hidden. For all other objects, whether a challenge must not count the object any more.</summary>
    [JsonPropertyName("bDisabled"), JsonPropertyOrder(2)] public bool IsDisabled;

    internal bool IsMissionItem => Kind == StreetObjectKind.MissionItem;

    /// <summary>The letter to collect. Its ID is its index in the alphabet.</summary>
    internal char Letter => (char)('A' + Id);

    internal bool IsPlacedDuringRun => Placement == PlacementKind.Dynamic;

    /// <summary>Whether another record describes an object of the same kind at the same place.</summary>
    internal bool IsSameObject(StreetObject other) => other.Id == Id && other.StreetIndex == StreetIndex && other.Position.NearlyEquals(Position);

    private StreetObject? original;

    /// <summary>The placed object from which this copy was made, or this object itself if it is no copy.</summary>
    internal StreetObject Original => original ?? this;

    internal StreetObject Copy()
    {
        var copy = (StreetObject)MemberwiseClone();
        copy.original = Original;
        return copy;
    }
}
