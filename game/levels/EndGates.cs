using System.Numerics;
using Engine;

namespace Game;

/// <summary>The gates that close a street when a mission or lesson is lost. There is at most one on a normal street and one in an alley.</summary>
internal sealed class EndGates(Run run)
{
    private const float GateDistanceFromStreetEnd = 1, MinGateDistanceToHero = 5, MinStreetLengthForGate = 10, MaxHeroDistanceToCloseGate = 3.5f;

    private SceneObject? streetGate, alleyGate;

    /// <summary>Whether there is a gate on a normal street.</summary>
    public bool HasStreetGate => streetGate is { IsDestroyed: false };

    /// <summary>Places a gate at the end of a street in a lesson. The lesson is lost if the hero reaches the gate.</summary>
    public void PlaceGateAtStreetEnd(int streetIndex)
    {
        RunnerPath heroPath = run.Hero.Path;
        float length = heroPath.StreetLengths[streetIndex];
        Vector3 gatePosition = heroPath.GetStreetPosition(streetIndex, length, 0.4f);
        Vector3 positionInFrontOfGate = heroPath.GetStreetPosition(streetIndex, length - 2, 0.4f);
        streetGate = CreateOpenGate(run.Town.ObjectTemplates.StreetGate, gatePosition, positionInFrontOfGate);
    }

    /// <summary>Stops the hero after a loss: places a gate ahead of him, and closes it when he comes near.</summary>
    public void StopHeroByGate()
    {
        if ((run.Hero.Path.IsInAlley ? alleyGate : streetGate) is not { IsDestroyed: false } gate)
        {
            PlaceGateAheadOfHero();
            return;
        }
        if (Vector3.Distance(gate.Position, run.Hero.Model.Position) <= MaxHeroDistanceToCloseGate) CloseGate(gate);
    }

    /// <summary>Places a gate ahead of the hero on his street. If the street has no room for a gate, places the gate on the next street.</summary>
    private void PlaceGateAheadOfHero()
    {
        RunnerPath heroPath = run.Hero.Path;
        int streetIndex = heroPath.CurrentStreetIndex;
        float streetLength = heroPath.StreetLengths[streetIndex], heroDistance = heroPath.DistanceOnStreet;
        if (run.IsChase || run.MissionType == MissionType.Catch) return;
        if (heroDistance < 0.5f || run.StreetFiller.NextPlacementStep != PlacementStep.EnterStreet || streetLength <= MinStreetLengthForGate) return;

        float gateDistance = heroPath.IsInAlley ? (int)(streetLength - 2) : streetLength - GateDistanceFromStreetEnd;
        bool mayStandEarlier = !heroPath.IsInAlley && !run.IsLesson;
        if (mayStandEarlier) gateDistance = Math.Min(gateDistance, Math.Max(Constants.EndGateDistanceOnStreet, heroDistance + MinGateDistanceToHero));
        if (gateDistance < heroDistance + MinGateDistanceToHero) return;

        float gateOffset = heroPath.IsInAlley ? 0.35f : 0.4f;
        Vector3 gatePosition = FindPositionOnStreet(gateDistance), positionInFrontOfGate = FindPositionOnStreet(gateDistance - 0.5f);
        if (heroPath.IsInAlley) alleyGate = CreateOpenGate(run.Town.ObjectTemplates.AlleyGate, gatePosition, positionInFrontOfGate);
        else streetGate = CreateOpenGate(run.Town.ObjectTemplates.StreetGate, gatePosition, positionInFrontOfGate);

        Vector3 FindPositionOnStreet(float distance) =>
            heroPath.IsStreetReversed ? heroPath.GetStreetPosition(streetIndex, streetLength - distance, -gateOffset)
                : heroPath.GetStreetPosition(streetIndex, distance, gateOffset);
    }

    /// <summary>Creates an open gate on a street.</summary>
    /// <param name="positionInFrontOfGate">A position in front of the gate. It defines the direction of the gate.</param>
    private static SceneObject CreateOpenGate(SceneObject gateTemplate, Vector3 position, Vector3 positionInFrontOfGate)
    {
        SceneObject gate = gateTemplate.Copy();
        gate.Name = "EndGate";
        gate.Position = position;
        gate.Rotation = WorldSpace.CreateRotation(WorldSpace.Up, RunnerPath.GetDirectionAngles(position, positionInFrontOfGate).Z);
        return gate;
    }

    /// <summary>Closes the gate on a normal street if it is open.</summary>
    public void CloseStreetGate()
    {
        if (streetGate is { IsDestroyed: false }) CloseGate(streetGate);
    }

    private void CloseGate(SceneObject gate)
    {
        // "close" in AutoPlayClipName marks a closed gate.
        if (gate.FindInChildren<ClipPlayer>() is not { AutoPlayClipName: "" } gateClip) return;
        gateClip.Play();
        gateClip.AutoPlayClipName = "close";
        run.Sounds.Play(SoundEffect.GateClose);
    }

    /// <summary>Hides the gate during a catch, because it would cover the hero and the robber.</summary>
    public void HideGate() => (streetGate ?? alleyGate)?.IsActive = false;

    public void RemoveGates()
    {
        streetGate?.Destroy();
        alleyGate?.Destroy();
        streetGate = alleyGate = null;
    }
}
