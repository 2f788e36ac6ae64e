using Engine;

namespace Game;

/// <summary>How often a robber was chased and caught.</summary>
public sealed class QEL_CaughtDetails
{
    public int nCaughtCount, nAttempts;
    public string Name = "";

    public QEL_CaughtDetails() { }

    public QEL_CaughtDetails(string name, int caughtcount, int attempts) =>
        (Name, nCaughtCount, nAttempts) = (name, caughtcount, attempts);
}

// The list of all robbers, stored as one text.
public sealed partial class QEL_Hero
{
    private const string Nothing = "null";

    public void retrive_CaughtDetails()
    {
        string stored = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_CaugthDatas, Nothing);
        if (stored != Nothing)
        {
            foreach (string record in stored.Split('~').Take(10)) pQEL_CaughtDet.Add(Json.Read<QEL_CaughtDetails>(record) ?? new());
            return;
        }
        foreach (QEL_AIPlayerData robber in pAIPlayerData) pQEL_CaughtDet.Add(new(robber.Name, 0, 0));
        save_CaugthDetails();
    }

    public void save_CaugthDetails()
    {
        QEL_Preference.getInstance()._Set(
            QEL_Constants.playerPref_CaugthDatas, string.Concat(pQEL_CaughtDet.Select(record => Json.Write(record) + "~")));
        QEL_Preference.getInstance()._SaveAll();
    }
}
