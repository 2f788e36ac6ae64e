/*
 * Forwards a numbered request to PostRequest, whose sequence of waits the caller has to run; the
 * cast accepts undefined numbers.
 */
using Engine;
using Wire;

namespace Game;

internal sealed partial class FriendsClient
{
    internal IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string requestOrigin) =>
        PostRequest((FriendsRequestKind)_Method, _URL, _DataToAdd, requestOrigin);
}
