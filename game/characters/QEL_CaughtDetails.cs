using Engine;

namespace Game;

/// <summary>Statistics of a robber: how often he was chased, and how often caught.</summary>
public sealed class QEL_CaughtDetails
{
    public int nCaughtCount, nAttempts;
    public string Name = "";

    public QEL_CaughtDetails() { }

    public QEL_CaughtDetails(string name, int caughtcount, int attempts) =>
        (Name, nCaughtCount, nAttempts) = (name, caughtcount, attempts);
}

// Loads and saves how often each robber was chased and caught. The statistics of all robbers are stored as one text.
public sealed partial class QEL_Hero
{
    /// <summary>Loads the statistics of all robbers. Missing or damaged ones start at 0.</summary>
    public void retrive_CaughtDetails()
    {
        List<string> stored = JsonRecords.SplitRecords(QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_CaugthDatas, ""));
        for (int i = 0; i < pAIPlayerData.Count; i++)
        {
            QEL_CaughtDetails? record = i < stored.Count ? Json.Deserialize<QEL_CaughtDetails>(stored[i]) : null;
            pQEL_CaughtDet.Add(new(pAIPlayerData[i].Name, record?.nCaughtCount ?? 0, record?.nAttempts ?? 0));
        }
        save_CaugthDetails();
    }

    public void save_CaugthDetails()
    {
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_CaugthDatas, JsonRecords.JoinRecords(pQEL_CaughtDet));
        QEL_Preference.getInstance()._SaveAll();
    }
}
