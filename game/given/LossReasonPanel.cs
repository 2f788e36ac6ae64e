using Engine;

namespace Game;

public partial class LossReasonPanel
{
    // ---- alerts/LossReasonPanel.cs

    public ref Text? contentTxt => ref MessageText;
    public void closeAlert() => Close();
    public void closeAlertAfterTime() => EndRun();
}
